import type { Content } from '~/data/library/content'
import { translateContentType } from '~/data/library/labels'
import type { StandIn } from '~/kit/media/thumbnail'
import { t } from '~/platform/texts/texts'

interface Look {
  /** Stands there before its picture has come, and when it has none. */
  standIn: StandIn
  /** Width by height. */
  aspect: number
}

const screen = { standIn: 'display', aspect: 16 / 9 } as const
const page = { standIn: 'page', aspect: 1.5 } as const
const paper = { standIn: 'document', aspect: 0.9 } as const

const looks: Partial<Record<string, Look>> = {
  image: { standIn: 'image', aspect: 1.5 },
  video: { standIn: 'video', aspect: 16 / 9 },
  audio: { standIn: 'audio', aspect: 1.3 },
  card: screen,
  dynamic: screen,
  flash: screen,
  web: page,
  'html text': page,
  external: page,
  powerpoint: { standIn: 'document', aspect: 4 / 3 },
  spreadsheet: { standIn: 'document', aspect: 1.25 },
}

/** How a content looks by its type alone. */
export const lookOf = ({ type }: { type: string }): Look => looks[translateContentType(type).stringValue] ?? paper

/** Width by height. Very long ones are cut to what a list has room for. */
export function aspectOf(content: Content): number {
  const { width, height } = content
  const aspect = width && height ? width / height : lookOf(content).aspect
  return Math.min(2.4, Math.max(0.75, aspect))
}

/** What people call a content of this type. */
export function kindNameOf({ type }: { type: string }): string {
  const { stringValue, label } = translateContentType(type)
  const names: Partial<Record<string, string>> = {
    image: t('LIBRARY.KINDS.PICTURE', 'Picture'),
    video: t('LIBRARY.KINDS.FILM', 'Video'),
    audio: t('LIBRARY.KINDS.SOUND', 'Sound'),
    card: t('LIBRARY.KINDS.CARD', 'Card'),
    web: t('LIBRARY.KINDS.WEB', 'Web page'),
    'html text': t('LIBRARY.KINDS.TEXT', 'Text'),
    document: t('LIBRARY.KINDS.TEXT', 'Text'),
    spreadsheet: t('LIBRARY.KINDS.TABLE', 'Table'),
    powerpoint: t('LIBRARY.KINDS.SLIDES', 'Slides'),
    pdf: 'PDF',
  }
  return names[stringValue] ?? (label || t('LIBRARY.KINDS.FILE', 'File'))
}
