/*
 * Explains why a feed can't be shown, in place of the feed. A failure is sorted into private, gone
 * or anything else; the first two get a full page with a way home, and the rest a message that
 * offers another try. The two full pages are also exported, for callers that already know the
 * reason.
 */
import { Button } from '~/kit/buttons/button'
import { EmployeePage } from '~/kit/layout/employee-page'
import { MessagePage } from '~/kit/layout/message-page'
import { LoadFailure } from '~/parts/screens/load-failure'
import { isForbidden, isGone } from '~/platform/requests/request-service'
import { t } from '~/platform/texts/texts'

interface Props {
  failure: Error
  onTryAgain(): void
}

/** Why somebody doesn't see the feed that a link led to. */
export function FeedFailure({ failure, onTryAgain }: Props) {
  // These two come first because trying again is no help there. Whatever matches neither, a lost
  // connection for example, falls through to the retry.
  if (isForbidden(failure)) return <FeedNoPermissionState />
  if (isGone(failure)) return <FeedNotFoundState />
  return (
    <EmployeePage>
      <LoadFailure
        title={t('EMPLOYEEAPP.CHANNELS.ERRORS.NOT_LOADED', 'These posts didn’t load')}
        text={t('COMMON.ERRORS.CONNECTION', 'Please check your connection.')}
        onTryAgain={onTryAgain}
      />
    </EmployeePage>
  )
}

export const FeedNotFoundState = () => (
  <MessagePage
    icon="images/lgcta/guy-falling-into-a-box.svg"
    title={t('EMPLOYEEAPP.PAGES.ERRORS.NOT_FOUND_TITLE', 'It isn’t here any more')}
    desc={t('EMPLOYEEAPP.PAGES.ERRORS.NOT_FOUND_MESSAGE', 'Somebody has removed it, or the link has a mistake.')}
  >
    <WayHome />
  </MessagePage>
)

export const FeedNoPermissionState = () => (
  <MessagePage
    icon="images/lgcta/guy-falling-into-a-box.svg"
    title={t('EMPLOYEEAPP.ERRORS.NO_PERMISSION', 'This is private')}
    desc={t('EMPLOYEEAPP.PAGES.ERRORS.NO_PERMISSION', 'Only its members can read it. Ask one of them to let you in.')}
  >
    <WayHome />
  </MessagePage>
)

const WayHome = () => (
  <Button size="jumbo" href="#!/">
    {t('COMMON.ACTIONS.GO_HOME', 'Go to home')}
  </Button>
)
