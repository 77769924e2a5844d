/*
 * Sketches a post and puts the name of the mapped source field in each place. Nothing is fetched
 * and no real item is shown: the names come from the mapping and the list of fields. A place
 * without a mapping gets a placeholder made from the kind of post, and as an observer the sketch
 * follows the mapping while people change it.
 */
import { observer } from 'mobx-react-lite'
import type { ConnectorSourceMapping, SourceField } from '~/data/feed-connectors/connector'
import type { PropertyId } from '~/data/feed-connectors/edit-connector-helper'
import { Card } from '~/kit/layout/card'
import { stack } from '~/kit/styles/arranging.css'
import { bold, softOnGrey, text } from '~/kit/styles/text.css'
import { FeedConnectorEnums } from '~/platform/enums/feed-connector-enums'
import { t } from '~/platform/texts/texts'
import { fieldsOf } from '../connector-session'
import { nameField } from '../source-field-choice'

const { PostType } = FeedConnectorEnums

interface Props {
  /**
   * Fields may be undefined, as when reading them has failed; the preview is drawn all the same.
   */
  source: ConnectorSourceMapping
  fields: readonly SourceField[] | undefined
}

/** Where the fields will stand in a post. */
export const ConnectorPostPreview = observer(function ConnectorPostPreview({ source, fields }: Props) {
  const { defaultPostType = PostType.UserPost } = source
  // Pages and stories use their own word in the placeholders, and the other types, events among
  // them, share "post".
  const isLong = defaultPostType === PostType.Page || defaultPostType === PostType.Story
  const kind = isLong ? defaultPostType.toLowerCase() : 'post'
  // Only the first expression of a property counts. A story without a mapped title shows
  // "storyTitle", and an event without one shows "postTitle".
  const show = (property: PropertyId, placeholder: string) => {
    const [expression] = fieldsOf(source)[property] ?? []
    return expression ? nameField(fields, expression) : `${kind}${placeholder}`
  }
  return (
    <Card isFlat title={t('CONNECTORS.MAPPING.PREVIEW', 'Preview')}>
      <div className={stack}>
        <span className={`${text.bodySm} ${softOnGrey}`}>{show('authorEmailFields', 'Author')}</span>
        <span className={bold}>{show('titleFields', 'Title')}</span>
        <span>{show('captionFields', isLong ? 'Article' : 'Description')}</span>
        <span className={`${text.bodySm} ${softOnGrey}`}>
          {show('scheduleStartAtFields', 'StartSchedule')} – {show('scheduleEndAtFields', 'EndSchedule')}
        </span>
        <span className={`${text.bodySm} ${softOnGrey}`}>{show('tagsFields', 'Tags')}</span>
      </div>
    </Card>
  )
})
