import { isRuleNameTaken, longestRuleName } from '~/data/playlists/rule-names'
import RenameDialog from '~/kit/overlays/rename-dialog'
import type { DialogProps } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'

/** Asks what rules are to be called, and answers it once no others have the name. */
export default function RuleNameDialog({ resolve, ...dialog }: DialogProps<'razTagRuleNameModal'>) {
  const options = {
    title: t('TAG_RULES.LABELS.NAME', 'Name of the rules'),
    maxLength: longestRuleName,
    callback: refuseTakenName,
  }
  return <RenameDialog {...dialog} resolve={{ model: { name: resolve.model.name ?? null, options } }} />
}

async function refuseTakenName(name: string): Promise<void> {
  const isTaken = await isRuleNameTaken(name).catch(() => Promise.reject(nameNotChecked()))
  if (isTaken) throw nameTaken()
}

export const nameTaken = () =>
  t('TAG_RULES.ERRORS.NAME_TAKEN', 'This tag rule name already exists. Please enter a new name and try again.')
export const nameNotChecked = () =>
  t('TAG_RULES.ERRORS.NAME_NOT_CHECKED', 'Error checking for duplicate name. Please try again.')
