import { Button } from '~/kit/buttons/button'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { getReturnAddress, getSignInPage } from '~/platform/session/sign-in-address'
import { t } from '~/platform/texts/texts'

/** Nobody is signed in any more. Most calendars offer another sign-in by themselves. */
export const SessionOver = () => (
  <EmptyState
    size="big"
    imageSrc="images/lgcta/logout.svg"
    title={t('ERRORS.SESSION_EXPIRED.TITLE', 'You have been signed out')}
    text={t('PLUGIN.CALENDAR.MESSAGES.SIGNED_OUT', 'Your meeting is as you left it.')}
  >
    <Button href={getSignInPage(getReturnAddress(), false)}>{t('ERRORS.ACTIONS.SIGN_IN', 'Sign in')}</Button>
  </EmptyState>
)
