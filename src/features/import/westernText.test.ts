import { decodeWesternText, isWesternXml } from './westernText';

test('a file of an older program keeps its accents and quotation marks', () => {
  const file = Buffer.from(
    '<?xml version="1.0" encoding="ISO-8859-1"?><opml>Caf\xE9 \x93Gr\xFC\xDFe\x94 \x80</opml>',
    'latin1',
  );
  expect(isWesternXml(file.toString('utf8'))).toBe(true);
  expect(decodeWesternText(file)).toContain('Café “Grüße” €');
});

test.each(['<?xml version="1.0" encoding="UTF-8"?>', '<opml title="encoding=\'latin1\'">'])(
  '%s is read as UTF-8',
  (text) => expect(isWesternXml(text)).toBe(false),
);
