import type { User } from '~/data/users/user'
import { userAdminService } from '~/data/users/user-admin-service'
import { userListHelper, type UserPlace } from '~/data/users/user-list-helper'
import type { ListQuery } from '~/kit/lists/store/list-record'
import { type ExportRow, exportToExcel } from '~/platform/files/exports'
import { largestPage } from '~/platform/requests/criteria'
import { serviceUtils } from '~/platform/requests/service-utils'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

/** Saves everybody whom a list shows, also those who aren't drawn yet. */
export async function exportUsers(query: ListQuery, place: UserPlace): Promise<void> {
  const { api } = notificationHelper.showInfo(t('USERS.EXPORT.BEGUN', 'The list is being written …'), 0)
  try {
    const criteria = userListHelper.buildUserCriteria({ ...query, limit: largestPage }, place)
    const { items } = await serviceUtils.getAllItemsCursor(userAdminService.getUsersCursor, criteria)
    await exportToExcel(items.map(writeUser), t('USERS.DIRECTORY.TITLE', 'Users'))
  } catch {
    notificationHelper.showError(t('USERS.EXPORT.FAILED', 'The list couldn’t be written. Please try again.'))
  } finally {
    api.close()
  }
}

/** In the columns by which people are invited, after their names. */
const writeUser = ({
  firstName,
  lastName,
  email,
  phoneNumber,
  department,
  jobTitle,
  customAttributes,
}: User): ExportRow => ({
  FirstName: firstName,
  LastName: lastName,
  Email: email,
  PhoneNumber: phoneNumber,
  Department: department,
  JobTitle: jobTitle,
  ...Object.fromEntries(customAttributes.map(({ propertyName, values }) => [propertyName, values.join(', ')])),
})
