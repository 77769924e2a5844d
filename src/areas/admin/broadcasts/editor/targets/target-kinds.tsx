import type { ComponentType } from 'react'
import { countDevicesReached, countPeopleReached } from '~/data/broadcasts/reach'
import { modalHelper } from '~/data/dialogs/modal-helper'
import { resourceTagType } from '~/data/publishing/labels'
import { deviceCustomRuleHelper } from '~/data/targets/device-custom-rule-helper'
import { nameUnknown } from '~/data/targets/labels'
import type { Target, TargetTag } from '~/data/targets/target'
import { type RuleCriterion, type RulesCriteria, recordIn } from '~/data/targets/target-rules'
import { userCustomRuleHelper } from '~/data/targets/user-custom-rule-helper'
import type { ListChoice } from '~/kit/lists/bar/list-bar'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import { tableHelper } from '~/parts/records/table-options'
import type { DeviceRow, UserRow } from '~/parts/records/record-columns'
import { DeviceTagsInput } from '~/parts/targets/device-tags-input'
import type { PickedDevice, PickedUser } from '~/parts/targets/dialogs'
import { ReachedDevices, ReachedUsers } from '~/parts/targets/reached-targets'
import { deviceRow, userRow } from '~/parts/targets/target-rows'
import type { TargetTagsProps } from '~/parts/targets/target-tags-input'
import { UserTagsInput } from '~/parts/targets/user-tags-input'
import { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import { RAZEnums, type ResourceType } from '~/platform/enums/raz-enums'
import { t } from '~/platform/texts/texts'

/** What differs between displays and people, for whoever chooses some. */
export interface TargetKind {
  /** How many rules reach now, with those below their locations. */
  count(rules: RulesCriteria): Promise<number>
  readLabels(rules: RulesCriteria): string[]
  /** A target that somebody has chosen. */
  toCriterion(target: Target): RuleCriterion
  /** Lets people choose several of a list. */
  browse(locationId: string): Promise<Target[]>
  toRow(criterion: RuleCriterion): TargetRow
  getColumns(): readonly TableColumn<TargetRow>[]
  getTypes(): ListChoice[]
  TagsInput: ComponentType<{ field: TargetTagsProps; locationId: string }>
  Reached: ComponentType<{ model: RulesCriteria }>
  getTexts(): KindTexts
}

export interface TargetRow extends DeviceRow, UserRow {
  criterion: RuleCriterion
}

interface KindTexts {
  title: string
  none: string
  /** Where nobody could count them, or find out the location's name, it says less. */
  nameAll(count: number | undefined, location: string): string
  specific: string
  search: string
  countReached(count: number): string
}

const { TargetType } = BroadcastEnums
const { ResourceType: kinds } = RAZEnums

const getDeviceCount = (rules: RulesCriteria) => countDevicesReached({ rules }).then(({ total }) => total)
const getUserCount = (rules: RulesCriteria) => countPeopleReached({ rules }).then(({ total }) => total)

export const deviceKind: TargetKind = {
  count: getDeviceCount,
  readLabels: (rules) => deviceCustomRuleHelper.convertRulesToLabels(rules).map(({ label }) => label),
  toCriterion: (target) => deviceCustomRuleHelper.createTarget(target, 'Equals'),
  async browse(locationId) {
    const selectedItems: PickedDevice[] = []
    await modalHelper.openDevicePicker({ selectedItems, options: { includeSubnetworks: true, locationId } })
    return selectedItems.map(({ id, name, type, source }) =>
      toTarget({ id, name, tagType: resourceTagType(type), source }),
    )
  },
  toRow: (criterion) => ({
    ...deviceRow(typeOf(criterion), namedRecord(criterion)),
    resourceType: typeOf(criterion),
    criterion,
  }),
  getColumns: () => tableHelper.getDeviceTableOptions(['thumbnail', 'name', 'desc']).columns,
  getTypes: () => [
    { label: t('COMMON.LABELS.ALL_TYPES', 'Show all types'), value: 'all' },
    { label: t('DEVICES.PICKER.ONLY_DEVICES', 'Show displays'), value: TargetType.DeviceId },
    { label: t('DEVICES.PICKER.ONLY_GROUPS', 'Show display groups'), value: TargetType.DeviceGroupId },
  ],
  TagsInput: ({ field, locationId }) => (
    <DeviceTagsInput
      {...field}
      placeholder={t('DEVICES.LABELS.ADD_ANY', 'Add a display, group or location')}
      options={{ publishingMode: null, locationId }}
    />
  ),
  Reached: ReachedDevices,
  getTexts: () => ({
    title: t('BROADCASTS.TARGETS.DISPLAYS', 'Displays'),
    none: t('BROADCASTS.TARGETS.NO_DISPLAY', 'None'),
    nameAll: (count, location) =>
      location
        ? count
          ? t(
              'BROADCASTS.TARGETS.ALL_DISPLAYS_OF',
              '{{count | one: The only display | other: All # displays}} of {{location}}',
              { count, location },
            )
          : t('BROADCASTS.TARGETS.ALL_DISPLAYS_AT', 'All displays of {{location}}', { location })
        : t('BROADCASTS.TARGETS.ALL_DISPLAYS', 'All displays of this location'),
    specific: t('BROADCASTS.TARGETS.CHOSEN_DISPLAYS', 'Chosen displays, groups or locations'),
    search: t('DEVICES.LABELS.SEARCH', 'Search displays'),
    countReached: (count) =>
      t('BROADCASTS.TARGETS.REACHES_DISPLAYS', 'Reaches {{count | one: # display | other: # displays}} now', { count }),
  }),
}

export const userKind: TargetKind = {
  count: getUserCount,
  readLabels: (rules) => userCustomRuleHelper.convertRulesToLabels(rules).map(({ label }) => label),
  toCriterion: (target) => userCustomRuleHelper.createTarget(target, 'Equals'),
  async browse() {
    const selectedItems: PickedUser[] = []
    await modalHelper.openUserPicker({ selectedItems })
    return selectedItems.map(({ id, name, type, sourceItem }) =>
      toTarget({ id, name, tagType: resourceTagType(type), source: sourceItem }),
    )
  },
  toRow: (criterion) => {
    const record = namedRecord(criterion)
    return { ...userRow(typeOf(criterion), { ...record, thumbnail: record.avatar }, record), criterion }
  },
  getColumns: () => tableHelper.getUserTableOptions(['thumbnail', 'name', 'desc']).columns,
  getTypes: () => [],
  TagsInput: ({ field }) => (
    // A location would be stored as a person whom nobody knows.
    <UserTagsInput {...field} options={{ searchType: 'user,usergroup,audience' }} />
  ),
  Reached: ReachedUsers,
  getTexts: () => ({
    title: t('BROADCASTS.TARGETS.PEOPLE', 'People'),
    none: t('BROADCASTS.TARGETS.NO_PERSON', 'Nobody'),
    nameAll: (count, location) =>
      location
        ? count
          ? t(
              'BROADCASTS.TARGETS.ALL_PEOPLE_OF',
              '{{count | one: The only person | other: All # people}} of {{location}}',
              { count, location },
            )
          : t('BROADCASTS.TARGETS.ALL_PEOPLE_AT', 'All people of {{location}}', { location })
        : t('BROADCASTS.TARGETS.ALL_PEOPLE', 'All people of this location'),
    specific: t('BROADCASTS.TARGETS.CHOSEN_PEOPLE', 'Chosen people, groups or audiences'),
    search: t('USERS.LABELS.SEARCH', 'Search users'),
    countReached: (count) =>
      t('BROADCASTS.TARGETS.REACHES_PEOPLE', 'Reaches {{count | one: # person | other: # people}} now', { count }),
  }),
}

/** What a rule keeps of a chosen target: enough to tell which one is meant, and nothing else about a person. */
export function toTarget({ id, name, tagType, source }: Pick<TargetTag, 'id' | 'name' | 'tagType' | 'source'>): Target {
  const { deviceType, networkName, deviceCount, subNetworkDeviceCount, userCount, email } = source ?? {}
  const known = { deviceType, networkName, deviceCount, subNetworkDeviceCount, userCount, email }
  return { id, name, tagType, ...known }
}

const namedRecord = (criterion: RuleCriterion): Target & { avatar?: string | null } => ({
  ...recordIn(criterion),
  id: criterion.value,
  name: recordIn(criterion)?.name ?? nameUnknown(criterion),
})

const types: Partial<Record<RuleCriterion['targetType'], ResourceType>> = {
  DeviceId: kinds.Device,
  DeviceGroupId: kinds.DeviceGroup,
  NetworkId: kinds.Network,
  UserGroupId: kinds.UserGroup,
  AudienceId: kinds.Audience,
}
const typeOf = ({ targetType }: RuleCriterion): ResourceType => types[targetType] ?? kinds.User
