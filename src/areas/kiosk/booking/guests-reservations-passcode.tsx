import { type FormEvent, useState } from 'react'
import { GuestFailure, guestReservationService } from '~/data/guest-links/guest-reservation-service'
import type { LinkSession } from '~/data/reservations/availability/link-session'
import { Button } from '~/kit/buttons/button'
import { Input } from '~/kit/fields/input'
import { MessagePage } from '~/kit/layout/message-page'
import { wideStack } from '~/kit/styles/arranging.css'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { t } from '~/platform/texts/texts'

interface Props {
  /** Somebody has been here a while ago, and their session is over. */
  isAgain?: boolean
  onValidationPass: (session: LinkSession | null) => void
}

/** Asks a guest for the passcode that is written at the place. */
export function GuestsReservationsPasscode({ isAgain = false, onValidationPass }: Props) {
  const [passcode, setPasscode] = useState('')
  const [error, setError] = useState<string>()
  const [isLoading, setIsLoading] = useState(false)

  async function confirmClick(event: FormEvent): Promise<void> {
    event.preventDefault()
    if (isLoading) return
    if (!passcode) return setError(t('GUESTS.PASSCODE.EMPTY', 'The passcode cannot be empty.'))
    setIsLoading(true)
    setError(undefined)
    try {
      onValidationPass(await guestReservationService.createSession(passcode.toUpperCase()))
    } catch (failure) {
      setError(describe(failure))
      setIsLoading(false)
    }
  }

  return (
    <MessagePage
      title={t('GUESTS.PASSCODE.TITLE', 'What is the passcode?')}
      desc={
        isAgain
          ? t('GUESTS.PASSCODE.AGAIN', 'It has been a while, so please type it again. What you chose is still there.')
          : t('GUESTS.PASSCODE.WHERE', 'Your host or the reception knows it.')
      }
      icon="images/lgcta/no-permissions.svg"
    >
      <form className={wideStack} onSubmit={(event) => void confirmClick(event)}>
        <Input
          label={t('GUESTS.LABELS.PASSCODE', 'Passcode')}
          value={passcode}
          error={error}
          readOnly={isLoading}
          autoComplete="off"
          autoCapitalize="characters"
          autoFocus
          onFocus={(event) => event.target.select()}
          onChange={({ target }) => {
            setPasscode(target.value)
            setError(undefined)
          }}
        />
        <Button type="submit" size="jumbo" fullWidth disabled={!passcode} loading={isLoading}>
          {t('GUESTS.ACTIONS.CONTINUE', 'Continue')}
        </Button>
      </form>
    </MessagePage>
  )
}

function describe(failure: unknown): string {
  const { Forbidden, NotFound } = RAZEnums.ErrorType
  const code = failure instanceof GuestFailure ? failure.code : undefined
  if (code === Forbidden) return t('GUESTS.PASSCODE.INVALID', 'The passcode you entered is invalid.')
  return code === NotFound
    ? t('GUESTS.ERRORS.NOT_FOUND', 'Sorry, the resource was not found.')
    : t('GUESTS.PASSCODE.NO_ANSWER', 'No answer came. Please try again.')
}
