import { createElement, type ComponentType } from 'react';
import BanknoteIcon from 'lucide-react-native/icons/banknote';
import BathIcon from 'lucide-react-native/icons/bath';
import BedIcon from 'lucide-react-native/icons/bed';
import BeerIcon from 'lucide-react-native/icons/beer';
import BookIcon from 'lucide-react-native/icons/book';
import BrainIcon from 'lucide-react-native/icons/brain';
import BriefcaseIcon from 'lucide-react-native/icons/briefcase';
import CarIcon from 'lucide-react-native/icons/car';
import CoffeeIcon from 'lucide-react-native/icons/coffee';
import CrownIcon from 'lucide-react-native/icons/crown';
import GamepadIcon from 'lucide-react-native/icons/gamepad-2';
import HeadphonesIcon from 'lucide-react-native/icons/headphones';
import HeartIcon from 'lucide-react-native/icons/heart';
import KeyIcon from 'lucide-react-native/icons/key';
import LaptopIcon from 'lucide-react-native/icons/laptop';
import LibraryIcon from 'lucide-react-native/icons/library';
import LightbulbIcon from 'lucide-react-native/icons/lightbulb';
import ListMusicIcon from 'lucide-react-native/icons/list-music';
import MessagesIcon from 'lucide-react-native/icons/messages-square';
import MicIcon from 'lucide-react-native/icons/mic';
import MicroscopeIcon from 'lucide-react-native/icons/microscope';
import MusicIcon from 'lucide-react-native/icons/music';
import PaletteIcon from 'lucide-react-native/icons/palette';
import PlaneIcon from 'lucide-react-native/icons/plane';
import SofaIcon from 'lucide-react-native/icons/sofa';
import StarIcon from 'lucide-react-native/icons/star';
import TentIcon from 'lucide-react-native/icons/tent';
import TreeIcon from 'lucide-react-native/icons/tree-pine';

type ListGlyph = ComponentType<{ color?: string; size?: number; strokeWidth?: number }>;

export const DEFAULT_LIST_ICON = 'default';

/** What the service stores as a list's icon, in the order of the grid in which one is chosen. */
export const LIST_ICON_OPTIONS: readonly { value: string; icon: ListGlyph }[] = [
  { value: DEFAULT_LIST_ICON, icon: ListMusicIcon },
  { value: 'library', icon: LibraryIcon },
  { value: 'book', icon: BookIcon },
  { value: 'messages', icon: MessagesIcon },
  { value: 'mic', icon: MicIcon },
  { value: 'music', icon: MusicIcon },
  { value: 'business', icon: BriefcaseIcon },
  { value: 'banknote', icon: BanknoteIcon },
  { value: 'microscope', icon: MicroscopeIcon },
  { value: 'palette', icon: PaletteIcon },
  { value: 'brain', icon: BrainIcon },
  { value: 'bath', icon: BathIcon },
  { value: 'bed', icon: BedIcon },
  { value: 'tent', icon: TentIcon },
  { value: 'sofa', icon: SofaIcon },
  { value: 'car', icon: CarIcon },
  { value: 'plane', icon: PlaneIcon },
  { value: 'coffee', icon: CoffeeIcon },
  { value: 'beer', icon: BeerIcon },
  { value: 'gamepad', icon: GamepadIcon },
  { value: 'laptop', icon: LaptopIcon },
  { value: 'key', icon: KeyIcon },
  { value: 'lightbulb', icon: LightbulbIcon },
  { value: 'headphones', icon: HeadphonesIcon },
  { value: 'tree', icon: TreeIcon },
  { value: 'crown', icon: CrownIcon },
  { value: 'heart', icon: HeartIcon },
  { value: 'star', icon: StarIcon },
];

const icons = new Map(LIST_ICON_OPTIONS.map(({ value, icon }) => [value, icon]));

/** A name that a newer app has stored is drawn like none. */
function getListIcon(value: string | null | undefined): ListGlyph {
  return icons.get(value ?? DEFAULT_LIST_ICON) ?? ListMusicIcon;
}

type ListIconProps = { value?: string | null; size: number; color: string; strokeWidth?: number };

export function ListIcon({ value, ...look }: ListIconProps) {
  return createElement(getListIcon(value), look);
}
