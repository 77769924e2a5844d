import { useCurrentStateAndParams } from '@uirouter/react'
import { Button } from '~/kit/buttons/button'
import { routerService } from '~/platform/router/router'
import { isUnauthenticatedAccessEnabled } from '~/platform/session/open-pages'
import { t } from '~/platform/texts/texts'
import { errorMessageHelper, type ErrorMessage } from './error-messages'
import { MessagePage, type Message } from './message-page'

interface Props {
  /** What to say where the code in the address has no message. */
  model?: Message & { buttonText?: string }
  onButtonClick?: () => void
}

/** Says why something can't be shown, and offers a way on. */
export default function ErrorPage({ model, onButtonClick }: Props) {
  const { code, heading, data } = useCurrentStateAndParams().params
  const message: Partial<ErrorMessage> = errorMessageHelper.getErrorMessage(code, heading, data) ?? model ?? wayHome()
  const { buttonText, buttonSref, buttonHref, buttonTarget = '_blank' } = message

  return (
    <MessagePage {...message}>
      {buttonText && (
        <Button
          size="jumbo"
          fullWidth
          href={buttonHref ?? (buttonSref && (routerService.getHref(buttonSref) ?? '#!/'))}
          target={buttonHref && buttonTarget}
          onClick={onButtonClick}
        >
          {buttonText}
        </Button>
      )}
    </MessagePage>
  )
}

const wayHome = (): Partial<ErrorMessage> => ({
  buttonText: isUnauthenticatedAccessEnabled() ? '' : t('ERRORS.ACTIONS.DEFAULT', 'GO TO HOME'),
  buttonSref: 'dashboard',
})
