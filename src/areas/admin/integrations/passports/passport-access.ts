import type { ApplicationInput, Passport } from '~/data/passports/passport'
import { listFacts } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'

/** Whether the account lets us change anything there: "sites.readonly" doesn't. */
export const nameScope = ({ metadata }: Passport): string =>
  metadata?.scope?.split('.')[1]?.toLowerCase() === 'readonly'
    ? t('PASSPORTS.ACCESS.READ_ONLY', 'Read Only')
    : t('PASSPORTS.ACCESS.READ_AND_WRITE', 'Read and Write')

export const nameApplicationPermissions = ({ applicationPermissions = [] }: Passport): string =>
  applicationPermissions.join(', ')

export const describeAccess = (passport: Passport): string =>
  listFacts([nameScope(passport), nameApplicationPermissions(passport)])

/** While an account is connected, secrets and addresses stay: with others it would be another account. */
export const findQuestions = ({ isActive, application }: Passport): ApplicationInput[] =>
  (application.schema?.inputs ?? []).filter(({ options }) => !isActive || options?.items)
