import { readFailure } from '~/platform/requests/failure-texts'
import { isNotFound } from '~/platform/requests/request-service'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'

/** What people can make of a refusal: above all, that somebody else was faster. Markup, for toasts. */
export function explain(failure: unknown): string | undefined {
  const said = readFailure(failure)
  if (said) return escapeHtml(said)
  return isNotFound(failure)
    ? t('PLAYLISTS.ERRORS.GONE', 'Somebody has taken this out of the playlist meanwhile.')
    : undefined
}
