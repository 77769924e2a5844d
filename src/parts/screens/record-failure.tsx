import { RotateCw } from 'lucide-react'
import { Button } from '~/kit/buttons/button'
import { MessagePage } from '~/kit/layout/message-page'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { isForbidden, isGone } from '~/platform/requests/request-service'
import { t } from '~/platform/texts/texts'

interface Props {
  failure: unknown
  /** It is all that the page shows. Otherwise it stands in a dialog or a part of a page. */
  isPage?: boolean
  onTryAgain(): void
}

/** Why somebody doesn't see what a link led to: it is gone, private, or there is no connection. */
export function RecordFailure({ failure, isPage = false, onTryAgain }: Props) {
  const { title, text } = explain(failure)
  const wayOn = isGone(failure) ? (
    isPage && (
      <Button size="jumbo" href="#!/">
        {t('COMMON.ACTIONS.GO_HOME', 'Go to home')}
      </Button>
    )
  ) : (
    <Button size={isPage ? 'jumbo' : 'large'} icon={RotateCw} onClick={onTryAgain}>
      {t('COMMON.ACTIONS.TRY_AGAIN', 'Try again')}
    </Button>
  )
  return isPage ? (
    <MessagePage icon="images/lgcta/guy-falling-into-a-box.svg" title={title} desc={text}>
      {wayOn}
    </MessagePage>
  ) : (
    <EmptyState role="alert" hasFailed title={title} text={text}>
      {wayOn}
    </EmptyState>
  )
}

function explain(failure: unknown): { title: string; text: string } {
  if (isForbidden(failure)) {
    return {
      title: t('EMPLOYEEAPP.ERRORS.NO_PERMISSION', 'This is private'),
      text: t('EMPLOYEEAPP.PAGES.ERRORS.NO_PERMISSION', 'Only members can read it. Ask one of them to let you in.'),
    }
  }
  if (isGone(failure)) {
    return {
      title: t('EMPLOYEEAPP.PAGES.ERRORS.NOT_FOUND_TITLE', 'It isn’t here anymore'),
      text: t('EMPLOYEEAPP.PAGES.ERRORS.NOT_FOUND_MESSAGE', 'Somebody has removed it, or the link has a mistake.'),
    }
  }
  return {
    title: t('EMPLOYEEAPP.ERRORS.NOT_LOADED_TITLE', 'This didn’t load'),
    text: t('EMPLOYEEAPP.ERRORS.NOT_LOADED_MESSAGE', 'Please check your connection.'),
  }
}
