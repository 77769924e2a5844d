/** One page with a title, in place of what a real converter would make of the document. */
export function writePdf(title: string): Uint8Array<ArrayBuffer> {
  // Plain ASCII keeps one character to one byte, on which the stream's length and the offsets
  // below rely. Brackets and backslashes would end or alter the PDF string, so they are escaped.
  const letters = title.replaceAll(/[^\x20-\x7e]/g, '?').replaceAll(/[\\()]/g, String.raw`\$&`)
  const page = `BT /F1 24 Tf 60 740 Td (${letters}) Tj ET`
  const objects = [
    '<</Type/Catalog/Pages 2 0 R>>',
    '<</Type/Pages/Kids[3 0 R]/Count 1>>',
    '<</Type/Page/Parent 2 0 R/MediaBox[0 0 595 842]/Contents 4 0 R/Resources<</Font<</F1 5 0 R>>>>>>',
    `<</Length ${page.length}>>stream\n${page}\nendstream`,
    '<</Type/Font/Subtype/Type1/BaseFont/Helvetica>>',
  ]
  let text = '%PDF-1.4\n'
  const places = objects.map((object, index) => {
    // Where the object starts, taken before it is appended: the first is at 9, after the header's
    // nine characters. Each entry has to be exactly 20 bytes, hence the space before its line
    // break.
    const place = text.length
    text += `${index + 1} 0 obj${object}endobj\n`
    return `${String(place).padStart(10, '0')} 00000 n \n`
  })
  const count = objects.length + 1
  const table = `xref\n0 ${count}\n0000000000 65535 f \n${places.join('')}`
  const end = `trailer<</Size ${count}/Root 1 0 R>>\nstartxref\n${text.length}\n%%EOF\n`
  return new TextEncoder().encode(text + table + end)
}
