import { Layers, type LucideIcon, MapPin, Monitor, Tag as TagSign, UserRoundSearch, Users } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { describeTarget } from '~/data/targets/labels'
import type { TargetTag } from '~/data/targets/target'
import { type GivenTarget, targetTag } from '~/data/targets/target-tag'
import type { ChipProps } from '~/kit/fields/chip'
import { hint, words } from '~/kit/fields/list-entry.css'
import { MatchedText } from '~/kit/fields/suggestion-list'
import { type SuggestionRow, textOfRow } from '~/kit/fields/suggestions'
import { TagInput, type TagInputProps } from '~/kit/fields/tag-input'
import type { Tag } from '~/kit/fields/tags'
import { cutOff } from '~/kit/styles/text.css'
import { RecordIcon } from '~/parts/records/record-icon'

type FieldProps = Omit<
  TagInputProps<TagRow>,
  'tags' | 'onChange' | 'retrieveItemsAsync' | 'renderItem' | 'chipProps' | 'checkTag'
>

/** What the tag inputs for displays and for people both take. */
export interface TargetTagsProps extends Omit<FieldProps, 'allowCustomValues' | 'maxTags'> {
  /** Whoever keeps them may have left out more than `id`, `name` and `type`. */
  model: readonly (GivenTarget & Pick<Tag, 'tooltip'>)[]
  /** With all that are there now. Those that fail a `validateTag` are marked `invalid`. */
  onChange: (tags: TargetTag[]) => void
}

interface Props extends FieldProps, Pick<TargetTagsProps, 'model' | 'onChange'> {
  findTags: (keywords: string) => PromiseLike<readonly TargetTag[]>
  validateTag?: (tag: TargetTag) => boolean | PromiseLike<boolean>
}

export const TargetTagsInput = observer(function TargetTagsInput({
  model,
  onChange,
  findTags,
  validateTag,
  ...field
}: Props) {
  return (
    <TagInput<TagRow>
      {...field}
      tags={model.map(({ tooltip, ...target }) => ({ ...rowOf(targetTag(target)), tooltip }))}
      onChange={(rows) => onChange(rows.map(tagOf))}
      retrieveItemsAsync={(keywords) => findTags(keywords).then(withHeadings)}
      checkTag={validateTag && ((row) => validateTag(tagOf(row)))}
      renderItem={({ tag }, typed) => tag && <Suggestion tag={tag} typed={typed} />}
      chipProps={lookOf}
    />
  )
})

interface TagRow extends SuggestionRow {
  /** Headings have none. */
  tag?: TargetTag
}

const rowOf = (tag: TargetTag): Tag<TagRow> => {
  const { id, name, invalid, readOnly } = tag
  return { id, name, invalid, readOnly, tag }
}

function tagOf(row: Tag<TagRow>): TargetTag {
  const text = textOfRow(row)
  const tag = ('tag' in row && row.tag) || { id: text, name: text, tagType: 'tag' }
  return row.invalid ? { ...tag, invalid: true } : tag
}

/** Single devices and people come first, then each group under its name. */
function withHeadings(tags: readonly TargetTag[]): TagRow[] {
  const groups = new Set(['', ...tags.map(({ group = '' }) => group)])
  return [...groups].flatMap((name) => {
    const rows = tags.filter(({ group = '' }) => group === name).map(rowOf)
    return name ? [{ name, _isGroup: true }, ...rows] : rows
  })
}

function Suggestion({ tag, typed }: { tag: TargetTag; typed: string }) {
  const { name, source } = tag
  return (
    <>
      <TagPicture {...tag} />
      <span className={words}>
        <bdi className={cutOff}>
          <MatchedText text={name} typed={typed} />
        </bdi>
        <span className={`${hint} ${cutOff}`}>{describeTarget(source)}</span>
      </span>
    </>
  )
}

function TagPicture({ tagType, icon, source }: TargetTag) {
  switch (tagType) {
    case 'user-group':
    case 'audience':
    case 'network':
      return <RecordIcon kind={tagType} size="xxs" />
    case 'device':
    case 'device-group':
      return <RecordIcon kind="device" icon={{ type: source?.deviceType ?? 'devicegroup' }} size="xxs" />
    default:
      return <RecordIcon kind="user" icon={icon} size="xxs" />
  }
}

function lookOf(row: Tag<TagRow>): Pick<ChipProps, 'avatarProps' | 'iconProps'> {
  const { tagType, name, icon } = tagOf(row)
  return tagType === 'user'
    ? { avatarProps: { text: name, url: icon?.thumbnail } }
    : { iconProps: { path: signs[tagType] ?? TagSign } }
}

const signs: Readonly<Record<string, LucideIcon>> = {
  device: Monitor,
  'device-group': Layers,
  network: MapPin,
  'user-group': Users,
  audience: UserRoundSearch,
}
