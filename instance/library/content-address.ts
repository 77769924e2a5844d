import { RAZEnums } from '~/platform/enums/raz-enums'
import { atOtherOrigin } from '../core/other-origin'
import type { Call } from '../core/service'
import type { Content } from './content'

/** Where its file is. A card runs as a page of its own, which must not be the client's. */
export function addressOf(content: Content, call: Pick<Call, 'origin'>): string {
  const folder = `/contents/${content.libraryId}/${content.id}`
  return isCard(content)
    ? atOtherOrigin(`${folder}/index.html`, call)
    : `${call.origin}${folder}/${encodeURIComponent(content.fileName)}`
}

export const isCard = ({ type }: Content) => type === RAZEnums.ContentType.Card
