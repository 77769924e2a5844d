/*
 * Asks for confirmation, deletes one or several grants through their kind, and turns a refusal or
 * a failed request into false, so that a caller reloads only after true.
 */
import { askToDelete } from '~/platform/ask-to-delete'
import { tellFailure } from '~/platform/requests/tell-outcome'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { type Grant, type GrantKind, nameGranted } from './grant'

/** Asks first, and names everybody who loses something. Answers whether they are gone. */
export async function deleteGrants(grants: readonly Grant[], kind: GrantKind): Promise<boolean> {
  const { texts } = kind
  const [first, ...others] = grants
  if (!first) return false
  // One grant is confirmed by the names of its targets, escaped because that text is markup. Three
  // are confirmed by the number 3 and go in one bulk call.
  const isOne = others.length === 0
  const isSure = await askToDelete(
    isOne
      ? texts.confirmDelete(`<b>${escapeHtml(nameGranted(first.targets))}</b>`)
      : texts.confirmDeleteAll(grants.length),
    isOne ? t('COMMON.ACTIONS.DELETE', 'Delete') : texts.deleteAll,
  )
  if (!isSure) return false
  try {
    await (isOne ? kind.deleteGrant(first.id) : kind.deleteGrants(grants.map(({ id }) => id)))
    return true
  } catch (failure) {
    tellFailure(failure, isOne ? undefined : texts.notDeleted)
    return false
  }
}
