import { RAZEnums } from '~/platform/enums/raz-enums'
import { atOtherOrigin } from '../core/other-origin'
import type { Call } from '../core/service'
import type { Content } from './content'

const { Card, Web_Page } = RAZEnums.ContentType

/** Where its file is. A card runs as a page of its own, which must not be the client's. */
export function addressOf(content: Content, call: Pick<Call, 'origin'>): string {
  const folder = `/contents/${content.libraryId}/${content.id}`
  return isCard(content)
    ? atOtherOrigin(`${folder}/index.html`, call)
    : `${call.origin}${folder}/${encodeURIComponent(content.fileName)}`
}

/** The page that a content stands for, as its file says it. */
export const webPageOf = ({ type, url, file }: Content): string | undefined =>
  type === Web_Page ? (url ?? (typeof file === 'string' ? /"([^"]+)"\s*$/.exec(file)?.[1] : undefined)) : undefined

export const isCard = ({ type }: Content) => type === Card
