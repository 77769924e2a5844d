import type { BroadcastContent } from '~/data/broadcasts/broadcast'
import { findPicture } from '~/data/channels/channel-picture'
import { Thumbnail } from '~/kit/media/thumbnail'
import { row, stack } from '~/kit/styles/arranging.css'
import { soft } from '~/kit/styles/text.css'
import { AuthoredText } from '~/parts/texts/authored-text'
import { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import { readableName } from '~/platform/texts/names'
import { t } from '~/platform/texts/texts'
import type { BroadcastChannel } from '../broadcast-session'

const { Channel, Media } = BroadcastEnums.ContentType

interface Props {
  content: (Partial<Omit<BroadcastContent, 'channel'>> & { channel?: BroadcastChannel }) | null | undefined
}

/** What people read and see of a broadcast. */
export function BroadcastContentView({ content }: Props) {
  const { contentType, message, media = [], channel } = content ?? {}
  return (
    <div className={stack}>
      {message && <AuthoredText html={message} />}
      {contentType === Media &&
        media.map(({ contentId, thumbnailUrl, content: file }) => (
          <div key={contentId} className={row}>
            <Thumbnail size={56} imageSrc={thumbnailUrl} />
            <bdi>{readableName(file?.name)}</bdi>
          </div>
        ))}
      {contentType === Channel && (
        <div className={row}>
          <Thumbnail size={56} kind="channel" imageSrc={findPicture(channel?.thumbnailURL)} />
          <bdi>{channel?.name ?? t('BROADCASTS.CONTENT.CHANNEL', 'A channel')}</bdi>
        </div>
      )}
      {!message && !contentType && (
        <p className={soft}>{t('BROADCASTS.HISTORY.NO_CONTENT', 'Nobody knows anymore what it said.')}</p>
      )}
    </div>
  )
}
