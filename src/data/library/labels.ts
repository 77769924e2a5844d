import { RAZEnums } from '~/platform/enums/raz-enums'

const { ContentType } = RAZEnums

interface ContentTypeLabel {
  /** The word by which viewers, tokens and lists tell contents apart. Empty for a type that nobody knows. */
  stringValue: string
  /** The number under which some records hold the type. */
  intValue: number
  label: string
}

/** Takes a content's type in any form that records have: "Web_Page", "web page", "web" or 11. */
export const translateContentType = (type: string | number | null | undefined): ContentTypeLabel =>
  labelsByForm.get(withoutStyle(String(type))) ?? unknown

const withoutStyle = (form: string) => form.toLowerCase().replaceAll('_', ' ')

const unknown = { stringValue: '', intValue: 0, label: '' }

const labels = [
  unknown,
  ...[
    ['image', 'Image'],
    ['card', 'Card'],
    ['video', 'Video'],
    ['audio', 'Audio'],
    ['flash', 'Flash'],
    ['dynamic', 'Dynamic Media'],
    ['pdf', 'PDF'],
    ['powerpoint', 'PowerPoint'],
    ['zip', 'ZIP'],
    ['html text', 'HTML Text'],
    ['web', 'Web Page'],
    ['external', 'External Content'],
    ['script', 'Script'],
    ['document', 'Document'],
    ['spreadsheet', 'Spreadsheet'],
    ['other', 'Other'],
  ].map(([stringValue = '', label = ''], index) => ({ stringValue, intValue: index + 1, label })),
]

const labelsByForm = new Map(
  Object.values(ContentType).flatMap((name, place) => {
    const label = labels[place] ?? unknown
    const shortForm = name === ContentType.PowerPoint ? ['ppt'] : []
    return [withoutStyle(name), label.stringValue, String(place), ...shortForm].map((form) => [form, label] as const)
  }),
)

/** The picture of a file, in the page's folder, by its extension or its content type. */
export const eaFileTypeIcon = (type: string | null | undefined): string =>
  `images/file-type/file-${pictures.find(([, types]) => types.includes(type?.replace(/^\./, '') ?? ''))?.[0] ?? 'generic'}.svg`

const pictures: readonly [name: string, types: readonly string[]][] = [
  ['audio', [ContentType.Audio, 'audio']],
  ['image', [ContentType.Image, 'image']],
  ['video', [ContentType.Video, 'video', 'mp4', 'mov']],
  ['word', ['doc', 'docx']],
  ['pdf', [ContentType.PDF, 'pdf']],
  ['text', [ContentType.Document, ContentType.HTML_Text, 'text', 'txt']],
  ['excel', [ContentType.Spreadsheet, 'excel', 'xls', 'xlsx']],
  ['powerpoint', [ContentType.PowerPoint, 'pptx', 'ppt']],
]
