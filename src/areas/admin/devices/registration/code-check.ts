import { observable } from 'mobx'
import { deviceRegistrationService, findCodeFault } from '~/data/devices/registration/device-registration-service'
import { codeLength, readCode } from '~/data/devices/registration/registration-code'
import { change } from '~/platform/records'
import { isRefusal } from '~/platform/requests/request-service'
import { latest } from '~/platform/requests/task'
import { t } from '~/platform/texts/texts'

export interface CodeCheck {
  readonly state: {
    code: string
    /** Any change makes it "unchecked". */
    status: 'unchecked' | 'checking' | 'valid' | 'invalid' | 'unknown'
    /** Why it is no good. */
    reason?: string
  }
  /** Takes what people type, paste or scan. Once it is complete, the server is asked. */
  type(text: string): void
  /** After the server couldn't be asked. */
  tryAgain(): void
}

/** The code of a display, as far as people have typed it, and what the server says to it. */
export function createCodeCheck(code = ''): CodeCheck {
  const state = observable<CodeCheck['state']>({ code: '', status: 'unchecked' })
  const ask = latest(deviceRegistrationService.validateRegistrationCode)

  function check(): void {
    change(state, { status: 'checking', reason: undefined })
    ask(state.code).then(
      (answer) =>
        answer === true
          ? change(state, { status: 'valid' })
          : change(state, { status: 'invalid', reason: explainCode('invalid') }),
      (failure: unknown) => {
        const isAnswered = isRefusal(failure)
        change(state, {
          status: isAnswered ? 'invalid' : 'unknown',
          reason: isAnswered ? explainCode(findCodeFault(failure)) : notChecked(),
        })
      },
    )
  }
  function type(text: string): void {
    const next = readCode(text)
    if (next === state.code) return
    // A check under way is about another code.
    ask.cancel()
    change(state, { code: next, status: 'unchecked', reason: undefined })
    if (next.length === codeLength) check()
  }
  type(code)
  return { state, type, tryAgain: check }
}

/** Why a code is no good, for people. */
export function explainCode(fault: ReturnType<typeof findCodeFault>): string {
  if (fault === 'expired') return t('DEVICES.REGISTRATION.CODE_EXPIRED', 'This code is expired.')
  if (fault === 'claimed') return t('DEVICES.REGISTRATION.CODE_CLAIMED', 'This code was already claimed.')
  return t('DEVICES.REGISTRATION.CODE_INVALID', 'Invalid registration code.')
}

const notChecked = (): string => t('DEVICES.REGISTRATION.CODE_UNKNOWN', 'The code couldn’t be checked.')
