import { observer } from 'mobx-react-lite'
import { useCallback, useEffect, useRef, useState } from 'react'
import { eaVisitorsTypesHelper } from '~/data/visitors/ea-visitors-types-helper'
import type { VisitorsHost } from '~/data/visitors/visitor'
import { visitorClient } from '~/data/visitors/visitor-client'
import { Button } from '~/kit/buttons/button'
import { Pressable } from '~/kit/buttons/pressable'
import { Chip } from '~/kit/fields/chip'
import { Input } from '~/kit/fields/input'
import { Avatar } from '~/kit/media/avatar'
import { text } from '~/kit/styles/text.css'
import { getUserProfileImage } from '~/platform/requests/media-addresses'
import { latest } from '~/platform/requests/task'
import { findTabletLocation } from './building'
import { visitorKioskHelper } from './kiosk-session'
import { StepTitle } from './step-parts'
import * as styles from './reception.css'

/** Letters before anybody is shown: a guest knows whom they visit. */
const shortest = 3

/** Whom somebody without an invitation visits, and as what they come. */
export const VisitorsKioskSelectHost = observer(function VisitorsKioskSelectHost() {
  const types = eaVisitorsTypesHelper.getVisitorTypes()
  const [visitorType = types[0]?.value ?? '', setVisitorType] = useState<string>()
  const [name, setName] = useState('')
  const { hosts, hasFailed, search } = useHosts(name.trim())
  const field = useRef<HTMLInputElement>(null)
  // The tablet's own keys would lie over the people.
  useEffect(() => {
    if (hosts) field.current?.scrollIntoView({ block: 'start' })
  }, [hosts])
  const choose = (host: VisitorsHost) => {
    visitorKioskHelper.updateSession({ newEvent: { location: findTabletLocation() ?? '', visitorType, host } })
    visitorKioskHelper.goNext('newregistration')
  }
  return (
    <div className={styles.scrollingStep}>
      <section className={styles.formCard}>
        <StepTitle>Whom do you visit?</StepTitle>
        {types.length > 1 && (
          <div className={styles.chips} role="group" aria-label="I come as">
            {types.map(({ value, label }) => (
              <Chip key={value} isSelected={value === visitorType} onClick={() => setVisitorType(value)}>
                {label}
              </Chip>
            ))}
          </div>
        )}
        <Input
          ref={field}
          className={styles.largeInput}
          label="Name of your host"
          placeholder="At least three letters"
          autoComplete="off"
          spellCheck={false}
          value={name}
          onChange={({ target }) => setName(target.value)}
        />
        <div className={styles.people} aria-live="polite">
          {hosts?.map((host) => (
            <Pressable key={host.id} className={styles.way} onClick={() => choose(host)}>
              <Avatar url={getUserProfileImage(host.id)} text={host.name} size={64} isDecorative />
              {host.name}
            </Pressable>
          ))}
          {hosts?.length === 0 && (
            <p className={text.bodyMd}>Nobody here has this name. The front desk can help you.</p>
          )}
          {hasFailed && (
            <>
              <p>The names didn’t come. Try again, or speak to the front desk.</p>
              <Button category="blind" size="jumbo" onClick={search}>
                Try again
              </Button>
            </>
          )}
        </div>
      </section>
    </div>
  )
})

/** Milliseconds after the last letter. */
const pause = 250

function useHosts(name: string) {
  const [found, setFound] = useState<{ name: string; hosts?: VisitorsHost[] }>()
  const [ask] = useState(() =>
    latest((keywords: string) => visitorClient.getHosts(findTabletLocation() ?? '', { keywords, limit: 5 })),
  )
  const search = useCallback(() => {
    ask(name).then(
      ({ items }) => setFound({ name, hosts: items.slice(0, 5) }),
      () => setFound({ name }),
    )
  }, [ask, name])
  const isWhole = name.length >= shortest
  useEffect(() => {
    if (!isWhole) return undefined
    const timer = setTimeout(search, pause)
    return () => clearTimeout(timer)
  }, [isWhole, search])
  return {
    search,
    hosts: isWhole ? found?.hosts : undefined,
    hasFailed: isWhole && found?.name === name && !found.hosts,
  }
}
