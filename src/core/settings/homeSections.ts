/** The parts of Home that a listener can order and switch off. */
const HOME_SECTION_IDS = [
  'collections',
  'foryou',
  'mypodcasts',
  'myepisodes',
  'episodes',
  'podcasts',
  'latest',
] as const;
export type HomeSectionId = (typeof HOME_SECTION_IDS)[number];
export type HomeSection = { id: HomeSectionId; enabled: boolean };

/** The sections for a new listener, who has no podcasts and episodes yet. */
export const DEFAULT_HOME_SECTIONS: HomeSection[] = [
  { id: 'collections', enabled: true },
  { id: 'mypodcasts', enabled: false },
  { id: 'myepisodes', enabled: false },
  { id: 'foryou', enabled: true },
  { id: 'episodes', enabled: true },
  { id: 'podcasts', enabled: true },
  { id: 'latest', enabled: true },
];

/** Reads the service's list, in which "-" marks a section as off. Gives every section exactly once. */
export function normalizeHomeSections(list: unknown): HomeSection[] {
  if (!Array.isArray(list)) return DEFAULT_HOME_SECTIONS;
  const sections = new Map<HomeSectionId, HomeSection>();
  for (const element of list as unknown[]) {
    if (typeof element !== 'string') continue;
    const enabled = !element.startsWith('-');
    const name = enabled ? element : element.slice(1);
    const id = HOME_SECTION_IDS.find((known) => known === name);
    if (id && !sections.has(id)) sections.set(id, { id, enabled });
  }
  for (const section of DEFAULT_HOME_SECTIONS) if (!sections.has(section.id)) sections.set(section.id, section);
  return [...sections.values()];
}

export const toWireSections = (sections: readonly HomeSection[]): string[] =>
  sections.map(({ id, enabled }) => (enabled ? id : `-${id}`));
