import { observer } from 'mobx-react-lite'
import { useEffect, useEffectEvent, useSyncExternalStore } from 'react'
import { userPreferenceHelper } from '~/data/preferences/user-preference-helper'
import { text } from '~/kit/styles/text.css'
import { authorizationService } from '~/platform/session/authorization-service'
import { callingName } from '~/platform/texts/names'
import { getLocale, t } from '~/platform/texts/texts'
import { translatedText } from '~/platform/texts/variations'
import { beginLine } from '~/platform/texts/phrases'
import type { HomeWidgetProps } from '../widget-contract'
import * as styles from './welcome-widget.css'

/** What people are greeted with, and which day it is. */
export default observer(function BrowseHomeWelcomeWidget({ widget, size, onLoad }: HomeWidgetProps<'Welcome'>) {
  const tell = useEffectEvent(() => onLoad())
  useEffect(() => tell(), [])

  const message =
    translatedText(widget.config.data, 'message') || t('EMPLOYEEAPP.HOME.GREETINGS.USUAL', '{Salutation}, {FirstName}')
  const now = new Date(useSyncExternalStore(watchReturns, startOfHour))
  const today = new Intl.DateTimeFormat(getLocale(), { weekday: 'long', day: 'numeric', month: 'long' })
  return (
    <div className={styles.greeting}>
      <h2 className={size === 'small' ? text.heading3 : text.heading1} dir="auto">
        {greet(message, now)}
      </h2>
      <p className={styles.day}>{beginLine(today.format(now))}</p>
    </div>
  )
})

/** On a phone the page may stay open for days. */
function watchReturns(callback: () => void): () => void {
  document.addEventListener('visibilitychange', callback)
  return () => document.removeEventListener('visibilitychange', callback)
}
const startOfHour = () => new Date().setMinutes(0, 0, 0)

function greet(message: string, now: Date): string {
  const user = userPreferenceHelper.getCurrentUser()
  const texts: Record<string, string> = {
    salutation: salutationAt(now.getHours()),
    // Without their own record, the login still knows what they are called.
    firstname: (user && callingName(user)) || authorizationService.getCurrentUser()?.name || '',
    lastname: user?.lastName ?? '',
  }
  return message.replace(/{(\w+)}/g, (placeholder, name: string) => texts[name.toLowerCase()] ?? placeholder)
}

function salutationAt(hour: number): string {
  if (hour >= 5 && hour < 12) return t('EMPLOYEEAPP.HOME.GREETINGS.MORNING', 'Good morning')
  if (hour >= 12 && hour < 18) return t('EMPLOYEEAPP.HOME.GREETINGS.AFTERNOON', 'Good afternoon')
  return t('EMPLOYEEAPP.HOME.GREETINGS.EVENING', 'Good evening')
}
