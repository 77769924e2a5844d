import { useState } from 'react'
import { ChannelThumbnail } from '~/parts/channels/channel-thumbnail'
import { ItemArticle, type Articles } from './item-article'
import * as styles from './chat-preview.css'
import { PlayedItems, type PlayedProps } from './played-items'
import { titleOfItem } from './preview-items'

/** What people read about an item who follow the channel in a chat. */
export function ChatPreview(properties: PlayedProps) {
  const { channel } = properties
  const [articles] = useState<Articles>(() => new Map())
  return (
    <PlayedItems {...properties}>
      {({ item }) => (
        <article className={styles.message} aria-label={titleOfItem(item)}>
          <ChannelThumbnail channel={channel} size={40} />
          <div className={styles.bubble}>
            <bdi className={styles.sender}>{channel.name}</bdi>
            {item.pictureUrl && <Picture key={item.pictureUrl} url={item.pictureUrl} />}
            {item.name && (
              <h2 className={styles.title} dir="auto">
                {item.name}
              </h2>
            )}
            {item.contentDescription ? (
              <p dir="auto">{item.contentDescription}</p>
            ) : (
              <ItemArticle item={item} articles={articles} />
            )}
          </div>
        </article>
      )}
    </PlayedItems>
  )
}

/** Many posts have none, which only its address knows. */
function Picture({ url }: { url: string }) {
  const [isMissing, setIsMissing] = useState(false)
  return isMissing ? null : <img className={styles.picture} src={url} alt="" onError={() => setIsMissing(true)} />
}
