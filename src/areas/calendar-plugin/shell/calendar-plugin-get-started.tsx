import { MapPinned, MousePointerClick, Users } from 'lucide-react'
import { useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { Switch } from '~/kit/fields/switch'
import { Icon } from '~/kit/icons/icon'
import { text } from '~/kit/styles/text.css'
import { userPreferencesService } from '~/platform/storage/user-preferences-service'
import { t } from '~/platform/texts/texts'
import * as styles from './calendar-plugin-get-started.css'

const skipPreference = 'plugins.calendar.getstarted.skip'

export const isGetStartedSkipped = (): boolean => userPreferencesService.getPreference(skipPreference) === true

/** What the pane is for, until people have seen enough of it. */
export function CalendarPluginGetStarted({ onGetStartedClick }: { onGetStartedClick(): void }) {
  const [skip, setSkip] = useState(() => (userPreferencesService.getPreference(skipPreference) ?? true) === true)
  const getStartedClick = () => {
    userPreferencesService.setPreference(skipPreference, skip)
    onGetStartedClick()
  }
  return (
    <section className={styles.page}>
      <h2 className={text.heading4}>{t('PLUGIN.CALENDAR.GET_STARTED.TITLE', 'A place for your meeting')}</h2>
      <ul className={styles.lines}>
        <li className={styles.line}>
          <Icon path={MousePointerClick} />
          {t('PLUGIN.CALENDAR.GET_STARTED.FIND', 'Find a room that is free at that time, and add it.')}
        </li>
        <li className={styles.line}>
          <Icon path={MapPinned} />
          {t('PLUGIN.CALENDAR.GET_STARTED.LOOK', 'See on the plan where it is.')}
        </li>
        <li className={styles.line}>
          <Icon path={Users} />
          {t('PLUGIN.CALENDAR.GET_STARTED.PEOPLE', 'Say who’s coming, and who joins online.')}
        </li>
      </ul>
      <Switch
        label={t('PLUGIN.CALENDAR.GET_STARTED.SKIP', 'Don’t show this again')}
        checked={skip}
        onChange={setSkip}
      />
      <Button size="jumbo" fullWidth onClick={getStartedClick}>
        {t('PLUGIN.CALENDAR.GET_STARTED.BEGIN', 'Get started')}
      </Button>
    </section>
  )
}
