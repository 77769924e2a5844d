import { useState } from 'react'
import { ItemArticle, type Articles } from './item-article'
import { PlayedItems, type PlayedProps } from './played-items'
import { Player } from './player'
import type { PreviewItem } from './preview-items'

interface Props extends PlayedProps {
  /** Resolves when people are done. Without it they only look. */
  onEdit?: (item: PreviewItem) => Promise<unknown>
}

/** A playlist as displays play it, with what people can read about each of its contents. */
export function RazPlaylistPreview({ channel, playlist, onEdit }: Props) {
  const [articles] = useState<Articles>(() => new Map())
  return (
    <PlayedItems
      channel={channel}
      playlist={playlist}
      renderArticle={(item) => <ItemArticle item={item} articles={articles} />}
    >
      {({ items, place, setPlace, reload }) => (
        <Player
          items={items}
          place={place}
          onPlaceChange={setPlace}
          onEdit={
            onEdit &&
            ((edited) => {
              void onEdit(edited).then(() => {
                articles.delete(edited.contentId)
                reload()
              })
            })
          }
        />
      )}
    </PlayedItems>
  )
}
