import { type PublishTarget, publishTo } from '~/data/publishing/publish-to'
import { resourceTagType } from '~/data/publishing/labels'
import type { TargetTag } from '~/data/targets/target'
import { DeviceTagsInput } from '~/parts/targets/device-tags-input'
import { UserTagsInput } from '~/parts/targets/user-tags-input'
import { RAZEnums, type ResourceType } from '~/platform/enums/raz-enums'
import { t } from '~/platform/texts/texts'

interface Props {
  targets: readonly PublishTarget[]
  onChange: (targets: PublishTarget[]) => void
  disabled?: boolean
}

/**
 * Whom and what a channel or a group of them is published to. What the fields don't offer, such as "Public", stays until
 * somebody removes it.
 */
export function PublishTargets({ targets, onChange, disabled }: Props) {
  const displays = targets.filter(isDisplay)
  const people = targets.filter((target) => !isDisplay(target))
  return (
    <>
      <UserTagsInput
        label={t('PUBLISHING.LABELS.PEOPLE', 'People')}
        hint={t(
          'PUBLISHING.LABELS.PEOPLE_HINT',
          'They find it in their app. A location stands for all who belong there.',
        )}
        placeholder={t('PUBLISHING.LABELS.ADD_PEOPLE', 'Add people, a group or a location')}
        options={{ searchType: 'user,usergroup,audience,network' }}
        model={people.map(toTag)}
        onChange={(tags) => onChange([...tags.map((tag) => toTarget(tag, people, asPeople)), ...displays])}
        disabled={disabled}
      />
      <DeviceTagsInput
        label={t('PUBLISHING.LABELS.DISPLAYS', 'Displays')}
        hint={t('PUBLISHING.LABELS.DISPLAYS_HINT', 'A location stands for all displays in it.')}
        model={displays.map(toTag)}
        onChange={(tags) => onChange([...people, ...tags.map((tag) => toTarget(tag, displays, asDisplays))])}
        disabled={disabled}
      />
    </>
  )
}

const { Audience, Device, DeviceGroup, Network, User, UserGroup, UserLocation } = RAZEnums.ResourceType

const isDisplay = ({ targetType }: PublishTarget) =>
  targetType === Device || targetType === DeviceGroup || targetType === Network

/** A place among people is published to as those who belong there. */
const asPeople: TypesByTag = { user: User, 'user-group': UserGroup, audience: Audience, network: UserLocation }
const asDisplays: TypesByTag = { device: Device, 'device-group': DeviceGroup, network: Network }
type TypesByTag = Readonly<Record<string, ResourceType>>

/** The same id can stand for everybody and for all displays. */
const keyOf = ({ targetType, targetId }: PublishTarget) => `${targetType} ${targetId ?? ''}`

function toTag(target: PublishTarget): TargetTag {
  const [{ name = '' } = target] = publishTo({ publishTo: [target] })
  return { id: keyOf(target), name, tagType: resourceTagType(target.targetType) }
}

/** Those that were there already stay as they are. */
const toTarget = (
  { id, name, tagType }: TargetTag,
  given: readonly PublishTarget[],
  types: TypesByTag,
): PublishTarget =>
  given.find((target) => keyOf(target) === id) ?? { targetId: id, targetType: types[tagType] ?? User, name }
