import { findUserTargets } from '~/data/targets/target-directory'
import type { DialogProps } from '~/platform/dialogs'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { mapListPage } from '~/platform/requests/list-page'
import { t } from '~/platform/texts/texts'
import { tableHelper } from '../records/table-options'
import { type PickerTexts, TargetPicker } from './target-picker'
import { type PickedUserRow, userRow } from './target-rows'

const { User, Group } = RAZEnums.UserDirectoryType

/** People and user groups to choose from. */
export default function UserPickerModal({ resolve, ...frame }: DialogProps<'userPickerModal'>) {
  const { selectedItems, options = {} } = resolve.model
  const texts = textsFor(options.type)
  return (
    <TargetPicker<PickedUserRow>
      {...frame}
      {...texts}
      title={options.title ?? texts.title}
      selectedItems={selectedItems}
      types={isSingle(options.type) ? [] : types()}
      tableOptions={tableHelper.getUserTableOptions(['thumbnail', 'name', 'desc'])}
      findRows={(criteria) =>
        findUserTargets(criteria, options).map((page) =>
          mapListPage(page, (item) => userRow(item.resourceType, item, item.user ?? item.userGroup)),
        )
      }
    />
  )
}

const isSingle = (type = '') => type === 'user' || type === 'usergroup'

function textsFor(type: string | undefined): PickerTexts {
  if (type === 'user') {
    return {
      title: t('USERS.PICKER.USERS', 'Browse Users'),
      searchPlaceholder: t('USERS.PICKER.SEARCH_USER', 'Search user'),
      typeLabel: 'user',
    }
  }
  if (type === 'usergroup') {
    return {
      title: t('USERS.PICKER.GROUPS', 'Browse User Groups'),
      searchPlaceholder: t('USERS.PICKER.SEARCH_GROUP', 'Search user group'),
      typeLabel: 'user group',
    }
  }
  return {
    title: t('USERS.PICKER.ALL', 'Browse Users and User Groups'),
    searchPlaceholder: t('USERS.PICKER.SEARCH_ALL', 'Search users and user groups'),
    typeLabel: 'entry',
  }
}

const types = () => [
  { label: t('COMMON.LABELS.ALL_TYPES', 'Show all types'), value: 'all' },
  { label: t('USERS.PICKER.ONLY_USERS', 'Show users'), value: User },
  { label: t('USERS.PICKER.ONLY_GROUPS', 'Show user groups'), value: Group },
]
