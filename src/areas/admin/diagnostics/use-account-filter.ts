import { accountService } from '~/data/accounts/account-service'
import { useLoaded } from '~/kit/layout/use-loaded'
import { t } from '~/platform/texts/texts'

/** The first hundred accounts, to choose one. */
export function useAccountFilter() {
  const { result } = useLoaded(() => accountService.getAccounts({ sortBy: 'name', field: 'id,name', maxResults: 100 }))
  const accounts = (result?.items ?? []).map(({ id, name }) => ({ label: name, value: String(id) }))
  return {
    name: 'accountid' as const,
    label: t('DIAGNOSTICS.FILTERS.ACCOUNT', 'Account'),
    items: [{ label: t('DIAGNOSTICS.FILTERS.ALL_ACCOUNTS', 'All accounts'), value: 'all' }, ...accounts],
  }
}
