import { itemCount } from '~/platform/texts/item-count'
import type {
  Application,
  Passport,
  PassportCategory,
  PassportPermission,
  ServerApplication,
  ServerPassport,
  ServerPassportPermission,
} from './passport'

/** In the order in which people choose among them. */
export const categoryMappings: Readonly<Record<string, string>> = {
  publishing: 'Publishing',
  calendar: 'Calendar',
  library: 'Library',
  social: 'Social',
  dashboard: 'Dashboard',
  conference: 'Conferencing',
}

export const generateCategories = (): PassportCategory[] =>
  Object.entries(categoryMappings).map(([value, name]) => ({ value, name }))

/** Makes the console's records of what the server sends; nothing of one that lacks what makes it one. */
export const passportMapper = {
  mapPassport(sent: ServerPassport | null | undefined): Passport | undefined {
    const application = sent?.application && passportMapper.mapApplication(sent.application)
    if (!sent?.id || !application) return undefined
    const { id, createdAt, visa, metadata, permission, usages, accessControlPermissions = [] } = sent
    const { category, authenticationType, iconType, passportUsagePermissions } = application
    const status = (sent.status ?? '').toLowerCase()
    return {
      id,
      name: sent.name || '-',
      accountName: sent.accountName || '-',
      accountEmail: sent.accountEmail || '-',
      createdAt,
      applicationName: application.name,
      applicationDisplayName: application.displayName,
      category,
      categoryName: categoryMappings[category] ?? category,
      authenticationType,
      iconType,
      status,
      isActive: status === 'active',
      isValidated: status === 'active' || status === 'invalid',
      visa,
      metadata,
      usages,
      permission,
      permissions: accessControlPermissions.map(passportMapper.mapPermission).filter((one) => one !== undefined),
      applicationPermissions: findApplicationPermissions(application, metadata?.applicationPermissions),
      passportUsagePermissions,
      allowDeletePassport: (usages ?? []).every(({ optionTypes }) => optionTypes?.includes('AllowDeletePassport')),
      application,
    }
  },

  mapApplication(sent: ServerApplication): Application | undefined {
    if (!sent.name || !sent.categoryType) return undefined
    const { categoryType, ...application } = sent
    const name = sent.name.toLowerCase()
    const category = categoryType.toLowerCase()
    return {
      ...application,
      name,
      category,
      displayName: sent.displayName || '-',
      iconType: name.replaceAll('-', ''),
      isSupported: Object.hasOwn(categoryMappings, category),
    }
  },

  mapPermission(sent: ServerPassportPermission): PassportPermission | undefined {
    const { name, permission, targetId, targetType, targetObject } = sent
    if (!name || !targetId) return undefined
    const target = { name, permission, targetId, targetType }
    if (!targetObject) return target
    if (targetType === 'user') {
      return { ...target, description: targetObject.email, avatar: targetObject.avatar?.url }
    }
    return { ...target, description: itemCount(targetObject.userCount ?? 0, 'user') }
  },
}

/** The names that the application's own form has for the chosen value. */
function findApplicationPermissions({ schema }: Application, chosen: unknown): string[] | undefined {
  if (chosen === undefined) return undefined
  const items = schema?.inputs?.find(({ options }) => options?.items)?.options?.items
  return items?.filter(({ value }) => value === chosen).map(({ label }) => label)
}
