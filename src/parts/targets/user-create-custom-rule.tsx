import type { DialogProps } from '~/platform/dialogs'
import { sessionService } from '~/platform/session/session-service'
import { t } from '~/platform/texts/texts'
import { RuleDialog } from './rule-dialog'
import { UserTagsInput } from './user-tags-input'

/** A rule that includes or excludes people. */
export default function UserCreateCustomRule({ resolve, close, ...frame }: DialogProps<'userCreateCustomRule'>) {
  const { rule, suggestions = suggestionsHere() } = resolve
  return (
    <RuleDialog
      {...frame}
      rule={rule && { operator: rule.operator, targets: rule.users }}
      onSave={(operator, users) => close({ operator, users })}
    >
      {(field) => <UserTagsInput {...field} label={t('USERS.LABELS.PEOPLE', 'People')} options={suggestions} />}
    </RuleDialog>
  )
}

/** A location would be stored as a user whom nobody knows. */
const suggestionsHere = () => ({
  searchType: 'user,usergroup,audience',
  locationId: String(sessionService.getUserSession().currentNetworkId ?? ''),
})
