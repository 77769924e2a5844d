import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { modalHelper } from '~/data/dialogs/modal-helper'
import type { Passport } from '~/data/passports/passport'
import { passportService } from '~/data/passports/passport-service'
import { isNotFound } from '~/platform/requests/request-service'
import { keepAsking } from '~/platform/session/ask-again'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import type { PassportOptions } from './passport-typeahead'

export type PassportModel = Pick<Passport, 'id'> & Partial<Pick<Passport, 'name'>>

export interface PassportChoice {
  value: Passport | null
  /** The stored passport isn't there any more, so what stores it should be read again. */
  refreshConfig: boolean
}

/** What is known about the chosen passport. One that fails a check leaves the one before where it is. */
export function usePassport(
  model: PassportModel | null | undefined,
  onChange: (choice: PassportChoice) => void,
  { categories = [], supportedTypes = [], validationCallback }: PassportOptions,
) {
  const id = model?.id
  const [known, setKnown] = useState<Passport>()
  /** It says something about this choice only. */
  const [finding, setFinding] = useState<{ id?: string; problem?: string; isChecking?: boolean }>({})
  /** Whatever is found out about an earlier choice comes too late. */
  const turns = useRef(0)

  const isKnown = useEffectEvent(() => id === known?.id)
  const report = useEffectEvent(onChange)
  const findProblem = useEffectEvent((passport: Passport) => validate(passport, validationCallback))
  useEffect(() => {
    const turn = ++turns.current
    if (!id || isKnown()) return undefined
    const reading = keepAsking(
      () => passportService.getPassport(id),
      (failure) => {
        if (isNotFound(failure)) {
          setFinding({ id, problem: sayGone() })
          return report({ value: null, refreshConfig: true })
        }
        notificationHelper.showError(
          t('PASSPORTS.ERRORS.NOT_READ', 'An error has occurred while retrieving the passport. Please try again.'),
        )
      },
    )
    reading.then(
      async (passport) => {
        if (turn !== turns.current) return
        setKnown(passport)
        const problem = passport.isActive ? await findProblem(passport) : sayInactive()
        if (turn === turns.current) setFinding({ id, problem })
      },
      () => {},
    )
    return reading.cancel
  }, [id])

  const choose = async (passport: Passport | null) => {
    const turn = ++turns.current
    setFinding({ id, isChecking: passport !== null })
    const problem = passport ? await validate(passport, validationCallback) : undefined
    if (turn !== turns.current) return
    setFinding({ id, problem })
    if (problem) return
    setKnown(passport ?? undefined)
    onChange({ value: passport, refreshConfig: false })
  }
  const { problem, isChecking = false } = finding.id === id ? finding : {}
  return {
    passport: known?.id === id ? known : undefined,
    problem,
    isChecking,
    choose: (passport: Passport | null) => void choose(passport),
    /** Whoever leaves the dialog keeps what was chosen. */
    create: () => void modalHelper.openCreatePassportModal(categories, supportedTypes).then(choose, () => {}),
  }
}

const sayGone = () => t('PASSPORTS.ERRORS.GONE', 'This passport isn’t there anymore. Please select another one.')

const sayInactive = () =>
  t('PASSPORTS.ERRORS.INACTIVE', 'This passport is no longer active. Please refresh it or select another one.')

async function validate(
  passport: Passport,
  validationCallback: PassportOptions['validationCallback'],
): Promise<string | undefined> {
  try {
    return (await validationCallback?.(passport)) ?? undefined
  } catch {
    return t('PASSPORTS.ERRORS.NOT_CHECKED', 'Nobody could check whether this passport works here. Please try again.')
  }
}
