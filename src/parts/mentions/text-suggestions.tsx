import { findContentTags } from '~/data/library/content-tags'
import { type MentionableResource, mentionApiService } from '~/data/mentions/mention-api-service'
import { userService } from '~/data/users/user-service'
import { MatchedText } from '~/kit/fields/suggestion-list'
import { isSameText, type SuggestionRow } from '~/kit/fields/suggestions'
import { Avatar } from '~/kit/media/avatar'
import { type StandIn, Thumbnail } from '~/kit/media/thumbnail'
import { SuggestionsDropdown, type SuggestionsDropdownProps } from '~/kit/rich-text/editor/text/suggestions-dropdown'
import { t } from '~/platform/texts/texts'
import * as styles from './text-suggestions.css'

/** Whom and what people can name with "@". Stands inside an editor. */
export const MentionSuggestions = () => <SuggestionsDropdown {...useMentionPluginProps()} />

/** Tags, with "#". `onTag` hears which were chosen. Stands inside an editor. */
export const TagSuggestions = ({ onTag }: { onTag?(tag: string): void }) => (
  <SuggestionsDropdown {...getHashtagPluginProps(onTag)} />
)

interface MentionRow extends SuggestionRow {
  resource?: MentionableResource
}

/** Names have several words, so what is searched for may have them too. */
export function useMentionPluginProps({ supportWhitespace = true, supportDot = false } = {}) {
  const headings = {
    User: t('COMMON.RESOURCES.PEOPLE', 'People'),
    Page: t('COMMON.MENTIONS.PAGES', 'Pages'),
    Story: t('COMMON.MENTIONS.STORIES', 'Stories'),
    Feed: t('COMMON.MENTIONS.SPACES', 'Spaces'),
    Event: t('COMMON.MENTIONS.EVENTS', 'Events'),
    Resource: t('COMMON.MENTIONS.RESOURCES', 'Resources'),
  }
  return {
    trigger: '@',
    supportWhitespace,
    supportDot,
    retrieveItemsAsync: (keyword) =>
      mentionApiService
        .getMentionableResources(Object.keys(headings).join(), keyword.trim(), ['subtitle', 'thumbnail'])
        .map(({ items }) => {
          const rows = Object.entries(headings).flatMap(([type, label]): MentionRow[] => {
            const ofType = items.filter((item) => kindOf(item) === type)
            if (ofType.length === 0) return []
            return [{ _isGroup: true, label }, ...ofType.map((resource) => ({ ...pick(resource), resource }))]
          })
          return { items: rows, size: rows.length }
        }),
    renderItem: ({ resource, name = '' }, typed) => (
      <>
        {resource && <Picture resource={resource} />}
        <span className={styles.name} dir="auto">
          <MatchedText text={name} typed={typed.trim()} />
        </span>
        <span className={styles.subtitle} dir="auto">
          {resource?.subtitle}
        </span>
      </>
    ),
    emptyText: (typed) => t('COMMON.MENTIONS.NOTHING_FOUND', 'Nothing is called “{{name}}”.', { name: typed }),
    toMention({ id = '', name, resource }) {
      const { subtitle = '', thumbnail = '' } = resource ?? {}
      return { id, resource: { id, name, subtitle, type: resource && kindOf(resource), thumbnail } }
    },
  } satisfies SuggestionsDropdownProps<MentionRow>
}

const pick = ({ id, name }: MentionableResource) => ({ id, name })

/** Stored texts begin the word with a capital, and some servers don't. */
const kindOf = ({ type }: MentionableResource) => type.charAt(0).toUpperCase() + type.slice(1).toLowerCase()

function Picture({ resource }: { resource: MentionableResource }) {
  const { id, name, thumbnail } = resource
  const kind = kindOf(resource)
  if (kind === 'User')
    return <Avatar url={thumbnail ?? userService.getUserAvatar(id)} text={name} size={32} isDecorative />
  return <Thumbnail imageSrc={thumbnail} kind={signOf(resource)} size={32} />
}

/** Spaces and places say in their second line what they are. */
function signOf(resource: MentionableResource): StandIn {
  const words = `${resource.subtitle ?? ''} ${resource.type}`.toLowerCase()
  const signs: StandIn[] = ['community', 'topic', 'building', 'desk', 'page', 'story', 'event']
  return signs.find((sign) => words.includes(sign)) ?? (kindOf(resource) === 'Feed' ? 'channel' : 'room')
}

/** The same tags as in the field for them, where any other will do, too. */
export const getHashtagPluginProps = (onTag?: (tag: string) => void, { hashtagTrigger = '#' } = {}) =>
  ({
    trigger: hashtagTrigger,
    retrieveItemsAsync: async (keyword) => {
      const known = await findContentTags(keyword)
      const items: TagRow[] = known.map((name) => ({ id: name, name }))
      // Without a name it isn't taken by a Return that ends "room #12".
      if (keyword && !known.some((name) => isSameText(name, keyword))) items.push({ id: keyword })
      return { items, size: items.length }
    },
    renderItem: ({ id, name }, typed) => (
      <>
        <span className={styles.name} dir="auto">
          #{name ? <MatchedText text={name} typed={typed} /> : id}
        </span>
        {!name && <span className={styles.subtitle}>{t('COMMON.MENTIONS.NEW_TAG', 'New tag')}</span>}
      </>
    ),
    emptyText: () => t('COMMON.MENTIONS.NO_TAGS', 'Keep typing to add a new tag.'),
    toMention: ({ id }) => ({ resource: { name: id } }),
    onChosen: ({ id }) => onTag?.(id),
  }) satisfies SuggestionsDropdownProps<TagRow>

interface TagRow {
  id: string
  /** Missing in one that nobody has used yet. */
  name?: string
}
