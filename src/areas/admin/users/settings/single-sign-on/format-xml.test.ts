// @vitest-environment node
import { expect, test } from 'vitest'
import { formatXml } from './format-xml'

test('each element has its line, and an empty one closes itself', () => {
  // Holds what could mislead a simple split at each bracket: a ">" within an attribute, a tag
  // within a comment, and text on both sides of an element.
  const xml = `<?xml version="1.0"?><a x="1 > 0"><b></b><c y='2' />
    <d>#50% &amp; more</d><!-- <e> --><f>and <g>so</g> on</f></a>`
  expect(formatXml(xml).split('\n')).toEqual([
    '<?xml version="1.0"?>',
    '<a x="1 > 0">',
    '  <b/>',
    "  <c y='2' />",
    '  <d>#50% &amp; more</d>',
    '  <!-- <e> -->',
    '  <f>and',
    '    <g>so</g>',
    '    on',
    '  </f>',
    '</a>',
  ])
})
