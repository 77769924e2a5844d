import type { ReactNode } from 'react'
import { Button } from '~/kit/buttons/button'
import { type Message, MessagePage } from '~/kit/layout/message-page'
import { waysOn } from '~/kit/layout/message-page.css'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'

interface Props {
  message: Message
  onTryAgain?(): void
  /** Another way on. */
  children?: ReactNode
}

/** Says why a link from a chat doesn't lead further. */
export const LinkProblem = ({ message, onTryAgain, children }: Props) => (
  <MessagePage {...message}>
    <div className={waysOn}>
      {onTryAgain && <Button onClick={onTryAgain}>{t('COMMON.ACTIONS.TRY_AGAIN', 'Try again')}</Button>}
      {children}
      <Button category="blind" href={routerService.getHref('browse') ?? undefined}>
        {t('ERRORS.ACTIONS.HOME', 'Go to home')}
      </Button>
    </div>
  </MessagePage>
)

export const unexpected = (icon = 'images/lgcta/flying-a-kite.svg'): Message => ({
  title: t('COLLAB.ERRORS.UNEXPECTED', 'This is unexpected'),
  desc: t(
    'COLLAB.ERRORS.UNEXPECTED_TEXT',
    'The server encountered an unexpected error. Please contact our support team.',
  ),
  icon,
})

export const invalidPostId = (): Message => ({
  title: t('COLLAB.ERRORS.INVALID_ID', 'Invalid Post Id'),
  desc: t('COLLAB.ERRORS.INVALID_ID_TEXT', 'The Post Id is invalid. Please check your link is correct.'),
  icon: 'images/lgcta/guy-falling-into-a-box.svg',
})

export const deletedContent = (): Message => ({
  title: t('COLLAB.ERRORS.DELETED', 'This content has been deleted'),
  desc: t(
    'COLLAB.ERRORS.DELETED_TEXT',
    'This content cannot be viewed because your administrator has removed it from the system.',
  ),
  icon: 'images/lgcta/guy-falling-into-a-box.svg',
})
