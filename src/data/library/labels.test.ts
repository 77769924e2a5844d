// @vitest-environment node
import { expect, it } from 'vitest'
import { eaFileTypeIcon, translateContentType } from './labels'

it.each([
  ['Web_Page', 'web', 11],
  ['web page', 'web', 11],
  ['web_page', 'web', 11],
  ['web', 'web', 11],
  [11, 'web', 11],
  ['dynamic_media', 'dynamic', 6],
  ['HTML_Text', 'html text', 10],
  ['Other', 'other', 16],
  ['hologram', '', 0],
  [undefined, '', 0],
])('knows the content type %j as %j', (type, stringValue, intValue) =>
  expect(translateContentType(type)).toMatchObject({ stringValue, intValue }),
)

it.each([
  ['.pdf', 'pdf'],
  ['PDF', 'pdf'],
  ['docx', 'word'],
  ['HTML_Text', 'text'],
  ['DOCX', 'generic'],
  [null, 'generic'],
])('draws %j as a %s file', (type, picture) =>
  expect(eaFileTypeIcon(type)).toBe(`images/file-type/file-${picture}.svg`),
)
