import { observable, runInAction } from 'mobx'
import { deviceRegistrationService, findCodeFault } from '~/data/devices/registration/device-registration-service'
import { readRegistrar } from '~/data/devices/registration/registrar'
import { readCellCode } from '~/data/devices/registration/registration-code'
import { registrationList } from '~/data/devices/registration/registration-list'
import { insist } from '~/data/uploads/bad-line'
import { change } from '~/platform/records'
import { isRefusal } from '~/platform/requests/request-service'
import { t } from '~/platform/texts/texts'
import { explainCode } from './code-check'
import type { PlacementChoice } from './placement'
import { explainFailure, registerByCode } from './registration-form'

export interface CheckedCode {
  code: string
  /** "Display 12" for the twelfth row. */
  name: string
  status: 'waiting' | 'checking' | 'valid' | 'invalid'
  reason?: string
}

/** So many codes are checked at once. */
const lanes = 4

/** The codes of a spreadsheet, each with what the server says to it. */
export function createCheckedCodes() {
  const codes = observable.array<CheckedCode>()

  async function checkNext(): Promise<void> {
    const next = codes.find(({ status }) => status === 'waiting')
    if (!next) return
    change(next, { status: 'checking' })
    change(next, await checkCode(next.code))
    await checkNext()
  }

  return {
    codes: codes as readonly CheckedCode[],
    valid: () => codes.filter(({ status }) => status === 'valid'),
    isChecking: () => codes.some(({ status }) => status === 'waiting' || status === 'checking'),

    /** Takes the rows of another file. A code that comes twice counts once. */
    async read(rows: readonly Record<string, unknown>[]): Promise<void> {
      const found = rows.map((row, index) => ({ code: readCellCode(row.Code), name: nameOf(index + 1) }))
      const once = found.filter(({ code }, index) => found.findIndex((one) => one.code === code) === index)
      runInAction(() => codes.replace(once.map((one) => ({ ...one, status: 'waiting' }))))
      await Promise.all(Array.from({ length: lanes }, checkNext))
    },

    /** Goes on when people leave the page. All of them get what the form says now. */
    registerAll(placement: PlacementChoice): void {
      const chosen = { ...placement }
      // One key will do for all, unless it couldn't be read.
      const registrar = readRegistrar()
      for (const { code, name } of codes.filter(({ status }) => status === 'valid')) {
        registrationList.add([{ id: code, name }], async () => {
          try {
            await registerByCode(code, name, chosen, await registrar)
          } catch (failure) {
            // Only a broken line is worth another try by itself.
            throw isRefusal(failure) || typeof failure === 'string' ? explainFailure(failure) : failure
          }
        })
      }
      runInAction(() => codes.clear())
    },
  }
}

const nameOf = (row: number) => t('DEVICES.REGISTRATION.ROW_NAME', 'Display {{number}}', { number: row })

/** A broken line only delays the answer. */
async function checkCode(code: string): Promise<Pick<CheckedCode, 'status' | 'reason'>> {
  const invalid = (fault: ReturnType<typeof findCodeFault>) =>
    ({ status: 'invalid', reason: explainCode(fault) }) as const
  try {
    const answer = await insist(() => deviceRegistrationService.validateRegistrationCode(code))
    return answer === true ? { status: 'valid' } : invalid('invalid')
  } catch (failure) {
    return invalid(findCodeFault(failure))
  }
}
