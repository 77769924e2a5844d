/*
 * Draws the dialog in which people choose feeds for the given posts. The choice starts with the
 * feeds handed in, lives in local state, and goes to the caller through close, while cancelling
 * goes through dismiss. Items without any feed steer the rest: they change the text and the label,
 * and keep the publish button disabled until a place is chosen.
 */
import { useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { wideStack } from '~/kit/styles/arranging.css'
import { FeedPicker } from '~/parts/feeds/feed-picker'
import type { DialogProps } from '~/platform/dialogs'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { itemCount } from '~/platform/texts/item-count'
import { arrayToLabel, inQuotes } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'

const { Topic, Community, Playlist } = FeedEnums.FeedSubType
/**
 * These decide in feedTypesFor what the picker offers: pages alone get Topic and Community,
 * stories alone Community and Playlist, both together Community only, and other kinds all three.
 */
const { Page, Story } = FeedEnums.PostType

/** Asks where else people are to find pages and stories. Whoever asks publishes them. */
export default function PublishDialog({ resolve, close, dismiss }: DialogProps<'postsPublishModal'>) {
  const { items, postTypes, feeds } = resolve
  // Later changes of the feeds handed in don't reach this state, as useState takes its first value
  // once.
  const [places, setPlaces] = useState([...feeds])
  // The text names up to four of these in full. Of five, nameSome gives three names and a count of
  // 2 more.
  const homeless = items.filter((item) => item.feeds.length === 0)
  // Undefined for an empty list, which is why the title checks it as well as the length.
  const [first] = items
  // One item without a feed is enough to require a place: with two items, one of them homeless,
  // and no places this is true. It turns false with the first place chosen.
  const isMissing = homeless.length > 0 && places.length === 0
  return (
    <>
      <ModalHeader>
        {items.length === 1 && first
          ? t('POSTS.PUBLISH.TITLE', 'Publish “{{name}}”', { name: first.title ?? '' })
          : t('POSTS.PUBLISH.TITLE_SEVERAL', 'Publish {{posts}}', { posts: itemCount(items.length, 'post') })}
      </ModalHeader>
      <ModalBody className={wideStack}>
        <p>
          {homeless.length > 0
            ? t(
                'POSTS.PUBLISH.HOMELESS',
                '{{count | one: {{names}} is in no place yet. | other: {{names}} are in no place yet.}}',
                { count: homeless.length, names: nameSome(homeless.map(({ title = '' }) => inQuotes(title))) },
              )
            : t('POSTS.PUBLISH.TEXT', 'People find it at once where it is already. You can add more places.')}
        </p>
        <FeedPicker
          postTypes={postTypes}
          feedTypes={feedTypesFor(postTypes)}
          label={
            homeless.length > 0
              ? t('POSTS.PUBLISH.PLACES', 'Publish to')
              : t('POSTS.PUBLISH.MORE_PLACES', 'Also publish to')
          }
          labelRequired={homeless.length > 0}
          feedIds={places.map(({ id }) => id)}
          onChange={setPlaces}
        />
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button disabled={isMissing} onClick={() => close(places)}>
          {t('COMMON.ACTIONS.PUBLISH', 'Publish')}
        </Button>
      </ModalFooter>
    </>
  )
}

/** Of many, the first few and how many more there are. */
const nameSome = (names: readonly string[]): string =>
  arrayToLabel(names.length > 4 ? [...names.slice(0, 3), itemCount(names.length - 3, 'more item')] : names)

/** Pages belong to topics and stories to channels. Communities take both. */
const feedTypesFor = (postTypes: readonly string[]) => [
  ...(postTypes.includes(Story) ? [] : [Topic]),
  Community,
  ...(postTypes.includes(Page) ? [] : [Playlist]),
]
