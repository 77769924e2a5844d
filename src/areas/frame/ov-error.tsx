import { useCurrentStateAndParams } from '@uirouter/react'
import { Button } from '~/kit/buttons/button'
import { MessagePage, type Message } from '~/kit/layout/message-page'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { routerService } from '~/platform/router/router'
import { isUnauthenticatedAccessEnabled } from '~/platform/session/open-pages'
import { t } from '~/platform/texts/texts'
import { errorMessageHelper, type ErrorMessage } from './error-message-helper'

interface Props {
  /** What to say where the code in the address has no message. */
  model?: Message & { buttonText?: string }
  onButtonClick?: () => void
}

/** Says why something can't be shown, and offers a way on. */
export default function OvError({ model, onButtonClick }: Props) {
  const { code, heading, data } = useCurrentStateAndParams().params
  const message = errorMessageHelper.getErrorMessage(code, heading, data) ?? model ?? getUnknown(heading)
  return <ErrorNotice message={message} onButtonClick={onButtonClick} />
}

export function ErrorNotice({
  message,
  onButtonClick,
}: {
  message: Partial<ErrorMessage>
  onButtonClick?: () => void
}) {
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

const getUnknown = (heading?: string | null): Partial<ErrorMessage> => ({
  ...errorMessageHelper.getErrorMessage(RAZEnums.ErrorType.UnhandledError, heading),
  buttonHref: undefined,
  buttonText: isUnauthenticatedAccessEnabled() ? '' : t('ERRORS.ACTIONS.DEFAULT', 'GO TO HOME'),
  buttonSref: 'dashboard',
})
