import { runInAction } from 'mobx'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import type { BookingTime, BookingTimeProps, TimeChange } from './booking-time'
import { timeChoices } from './time-choices'

/** The time that people see, and what writes a chosen one into the form's record. */
export function useBookingTime({ model, options, onChange }: BookingTimeProps) {
  const time = timeChoices.fit({ ...model }, options)
  const choose = (chosen: BookingTime, changed?: TimeChange) => {
    if (write(model, chosen)) onChange(changed)
  }
  return { time, choose }
}

/**
 * Keeps the record within what the options allow. Office hours are read after the form has opened: who asked for them
 * gets them then, unless they have chosen something else by now. `officeHourUnavailable` tells that there were none left.
 */
export function useFittingTime({ model, options }: BookingTimeProps, time: BookingTime) {
  const [officeHourUnavailable, setOfficeHourUnavailable] = useState(false)
  const { duration, isOfficeHour } = model
  const awaited = useRef(timeChoices.isForOfficeHours(model) ? { duration, isOfficeHour } : undefined)
  const hasOfficeHours = Boolean(options.officeHours?.length)
  const isFitting = differencesOf(model, time).length === 0
  const hasLostOfficeHours =
    hasOfficeHours && timeChoices.isForOfficeHours(model) && !timeChoices.isForOfficeHours(time)
  if (hasLostOfficeHours && !officeHourUnavailable) setOfficeHourUnavailable(true)

  const open = useEffectEvent(() => void write(model, timeChoices.open({ ...model }, options)))
  useEffect(() => open(), [])

  const takeOfficeHours = useEffectEvent(() => {
    if (awaited.current) write(model, timeChoices.open({ ...model, ...awaited.current }, options))
    awaited.current = undefined
  })
  useEffect(() => {
    if (hasOfficeHours) takeOfficeHours()
  }, [hasOfficeHours])

  const fit = useEffectEvent(() => void write(model, timeChoices.fit({ ...model }, options)))
  useEffect(() => {
    if (!isFitting) fit()
  }, [isFitting])

  return {
    officeHourUnavailable,
    noteChoice: (isUnavailable: boolean) => {
      awaited.current = undefined
      setOfficeHourUnavailable(isUnavailable)
    },
  }
}

/** Only what differs, so that nobody hears of changes that are none. */
function write(model: BookingTime, time: BookingTime): boolean {
  const differences = differencesOf(model, time)
  runInAction(() => void Object.assign(model, Object.fromEntries(differences)))
  return differences.length > 0
}

const differencesOf = (model: BookingTime, time: BookingTime): [string, unknown][] =>
  Object.entries(time).filter(([name, value]) => JSON.stringify(value) !== JSON.stringify(Reflect.get(model, name)))
