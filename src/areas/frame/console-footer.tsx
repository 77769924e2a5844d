import { useState } from 'react'
import { __env, type Environment } from '~/platform/environment'
import { t } from '~/platform/texts/texts'
import * as styles from './console-footer.css'

/** Which build this is, for people who ask for help. */
export function ConsoleFooter() {
  const [{ year, build, buildDate, buildTooltip }] = useState(() => describeBuild(__env))
  return (
    <footer className={styles.footer} title={buildTooltip}>
      <span>{year}</span>
      {build && <span>{t('FRAME.BUILD', 'Version {{build}}', { build })}</span>}
      {buildDate && <span>{buildDate}</span>}
    </footer>
  )
}

/** Where the server has told its version, that one counts, and the client is one of its components. */
export function describeBuild({ platformVersion, version, platform = '', releaseDate, buildDate }: Environment) {
  const date = new Date(releaseDate || buildDate || Number.NaN)
  return {
    year: new Date().getFullYear(),
    build: platformVersion ? platformVersion.split('.').slice(0, 2).join('.') : version,
    buildDate: Number.isNaN(date.getTime()) ? '' : inShort.format(date),
    buildTooltip: platformVersion ? `Platform: ${platformVersion}\nComponent: ${platform}` : `Platform: ${platform}`,
  }
}

const inShort = new Intl.DateTimeFormat('en', { month: 'short', day: '2-digit', year: '2-digit', timeZone: 'UTC' })
