import type { ApiToken } from '~/data/api-tokens/api-token'
import { apiTokenService } from '~/data/api-tokens/api-token-service'
import { copyText } from '~/platform/browser/copy-link'
import { modalService } from '~/platform/dialogs'
import { deepCopy } from '~/platform/records'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

export const openToken = (token: ApiToken): void =>
  void modalService.ask({
    component: 'integrationsEditToken',
    size: 'integrations-edit-token',
    resolve: { model: deepCopy(token) },
  })

/** Whoever shows tokens hears of the change. */
export async function actOnToken(token: ApiToken, action: string): Promise<void> {
  const applicationName = `<b>${escapeHtml(token.applicationName)}</b>`
  if (action === 'copy') return copyText(token.refreshToken ?? '')
  if (action === 'revoke') {
    return askThenSend({
      title: t('API_TOKENS.REVOKE_TITLE', 'Revoke Confirmation'),
      content: t(
        'API_TOKENS.REVOKE_TEXT',
        'You are about to revoke the {{applicationName}} token. Do you wish to proceed?',
        { applicationName },
      ),
      confirmLabel: t('API_TOKENS.REVOKE', 'Revoke'),
      send: () => apiTokenService.revokeToken(token.id),
      failure: t('API_TOKENS.NOT_REVOKED', 'Failed to revoke the token. Please try again.'),
    })
  }
  if (action === 'delete') {
    return askThenSend({
      title: t('API_TOKENS.DELETE_TITLE', 'Delete Confirmation'),
      content: t(
        'API_TOKENS.DELETE_TEXT',
        'You are about to delete the {{applicationName}} token. Do you wish to proceed?',
        { applicationName },
      ),
      confirmLabel: t('COMMON.ACTIONS.DELETE', 'Delete'),
      send: () => apiTokenService.deleteToken(token.id),
      failure: t('API_TOKENS.NOT_DELETED', 'Failed to delete the token. Please try again.'),
    })
  }
}

interface Question {
  title: string
  content: string
  confirmLabel: string
  send: () => PromiseLike<unknown>
  failure: string
}

/** For what can't be taken back. */
export async function askThenSend({ send, failure, ...question }: Question): Promise<void> {
  const resolve = { ...question, isDestructive: true }
  if (!(await modalService.confirm(resolve))) return
  try {
    await send()
  } catch {
    notificationHelper.showError(failure)
  }
}
