/*
 * Finds the type of a content by the last part of its file name, in a table of extensions.
 */
import { RAZEnums, type ContentType } from '~/platform/enums/raz-enums'

const { Audio, Card, Document, Image, PDF, PowerPoint, Spreadsheet, Video, Web_Page, Zip } = RAZEnums.ContentType

const types: [ContentType, string][] = [
  [Image, 'bmp jpg jpeg png gif tga dds tiff ico svg webp heic avif'],
  [Video, 'mpg mpeg avi wmv mp4 mov mkv ogv webm'],
  [Audio, 'wav wma mp3 aac ogg oga m4a'],
  [PDF, 'pdf'],
  [PowerPoint, 'ppt pptx pps ppsx'],
  [Spreadsheet, 'xls xlsx csv'],
  [Document, 'doc docx txt'],
  [Card, 'html'],
  [Web_Page, 'wpg'],
  [Zip, 'zip'],
]

/** What a file of this name becomes in a library. */
export function typeOfFile(name: string): ContentType {
  // "Menu.PDF" gives "pdf". A name without a dot is taken whole, so "README" gives "readme" and
  // ends as Other.
  const extension = name.split('.').at(-1)?.toLowerCase() ?? ''
  // Split into words, because a search in the text would find "jp" in "jpg".
  return types.find(([, extensions]) => extensions.split(' ').includes(extension))?.[0] ?? RAZEnums.ContentType.Other
}
