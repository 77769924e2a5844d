import { modalHelper } from '~/data/dialogs/modal-helper'
import { countPeople } from '~/data/publishing/count-targets'
import { isAllUsers } from '~/data/publishing/publish-to'
import { allUsersTarget, publishingHelper } from '~/data/publishing/publishing-helper'
import { publishingService } from '~/data/publishing/publishing-service'
import { userService } from '~/data/users/user-service'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { columnsOf } from '~/parts/records/record-columns'
import { UserTagsInput } from '~/parts/targets/user-tags-input'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { criteriaHelper } from '~/platform/requests/criteria'
import { itemCount } from '~/platform/texts/item-count'
import { arrayToLabel } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { asCounted, type Side, typeOfTag } from './side'

const { Network, User, UserLocation } = RAZEnums.ResourceType

export const people: Side = {
  kind: 'user',
  targetTypes: 'user,usergroup,userlocation,audience',
  types: () => [
    { label: t('COMMON.LABELS.ALL_TYPES', 'Show all types'), value: 'all' },
    { label: t('USERS.PICKER.ONLY_USERS', 'Show users'), value: 'user' },
    { label: t('USERS.PICKER.ONLY_GROUPS', 'Show user groups'), value: 'usergroup' },
    { label: t('DEVICES.PICKER.ONLY_LOCATIONS', 'Show locations'), value: 'userlocation' },
    { label: t('PUBLISHING.TARGETS.ONLY_AUDIENCES', 'Show audiences'), value: 'audience' },
  ],
  isPublishedToAll: isAllUsers,
  findReached: publishingService.getUsers,
  save: publishingHelper.saveUserPublishing,
  replacesAll: true,
  takeBackAll: (source) => publishingHelper.saveUserPublishing(source, [], true),
  async readAll() {
    const filters = { type: RAZEnums.UserDirectoryType.User }
    const { size: registered } = await userService.getUserDirectories(
      criteriaHelper.withFilters({ maxResults: 0 }, filters),
    )
    return {
      registered,
      all: {
        target: allUsersTarget,
        label: t('PUBLISHING.TARGETS.ALL_USERS', 'All users'),
        inWords: t('PUBLISHING.TARGETS.ALL_USERS_COUNTED', 'all {{users}}', { users: itemCount(registered, 'user') }),
      },
    }
  },
  columns() {
    const { thumbnail, name } = columnsOf.users()
    return [thumbnail, name]
  },

  Field: (properties) => <UserTagsInput {...properties} options={{ searchType: 'user,usergroup,audience,network' }} />,
  openPicker: (selectedItems) => modalHelper.openUserPicker({ selectedItems }),
  toTarget: (tag) => {
    const type = typeOfTag(tag) ?? User
    // A place among people is published to as those who belong there.
    return { targetId: tag.id, targetType: type === Network ? UserLocation : type, name: tag.name }
  },
  async describePlaces(targets) {
    const places = targets.filter(({ targetType }) => targetType === UserLocation)
    if (places.length === 0) return undefined
    const name = arrayToLabel(places.map((place) => place.name ?? ''))
    const count = await countPeople(places.map(asCounted)).catch(() => undefined)
    return count === undefined
      ? t('PUBLISHING.TARGETS.ALL_OF_PLACE', 'all users of {{name}}', { name })
      : t('PUBLISHING.TARGETS.ALL_OF_PLACE_COUNTED', 'all {{users}} of {{name}}', {
          users: itemCount(count, 'user'),
          name,
        })
  },
  NothingThere: () => (
    <EmptyState
      imageSrc="images/smcta/no-users.svg"
      text={t('PUBLISHING.TARGETS.NO_USERS_AT_ALL', 'No users have been added.')}
    />
  ),
  texts: () => ({
    title: t('PUBLISHING.LABELS.PEOPLE', 'People'),
    hint: t('PUBLISHING.LABELS.PEOPLE_HINT', 'They find it in their app. A location stands for all who belong there.'),
    fieldPlaceholder: t('PUBLISHING.LABELS.ADD_PEOPLE', 'Add people, a group or a location'),
    unknown: t('PUBLISHING.TARGETS.UNKNOWN_PEOPLE', 'Choose somebody from the list while you type.'),
    searchPlaceholder: t('PUBLISHING.TARGETS.SEARCH_PEOPLE', 'Search people'),
    noun: 'user',
    nothing: (type) =>
      type === 'channelgroup'
        ? t('PUBLISHING.TARGETS.GROUP_NO_USERS', 'This channel group is not published to any users.')
        : t('PUBLISHING.TARGETS.NO_USERS', 'This channel is not published to any users.'),
    notCounted: t('PUBLISHING.ERRORS.USER_COUNT', 'Error getting users'),
    forAll: t('PUBLISHING.TARGETS.FOR_ALL_USERS', 'It is published to all users.'),
  }),
}
