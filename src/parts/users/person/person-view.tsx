import { Mail, Phone } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import type { User } from '~/data/users/user'
import { Button } from '~/kit/buttons/button'
import { VisuallyHidden } from '~/kit/buttons/visually-hidden'
import { Skeleton, SkeletonText } from '~/kit/feedback/skeleton'
import { Card, CardRow, Fact, Facts } from '~/kit/layout/card'
import { HeroCard } from '~/kit/layout/hero-card'
import { PageColumns } from '~/kit/layout/page-parts'
import { Avatar } from '~/kit/media/avatar'
import { patternOf } from '~/kit/media/generated-cover'
import { Thumbnail } from '~/kit/media/thumbnail'
import { colors } from '~/kit/styles/tokens'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { getUserProfileImage, imagePreview } from '~/platform/requests/media-addresses'
import { callingName } from '~/platform/texts/names'
import { listFacts } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { callTo, mailTo } from './contact'
import { PersonFailure } from './person-failure'
import type { PersonStore } from './person-store'
import * as styles from './person-view.css'

/** Where the pages about people are. What leads nowhere is plain text. */
interface Ways {
  /** Those who work at a place, or in a department; everybody without either. */
  getPeopleHref(filters?: { homeLocationIds?: string; departments?: string }): string | undefined
  getPersonHref(id: string): string | undefined
}

interface Props {
  store: PersonStore
  ways: Ways
  /** What people do on their own page; others write to them there. */
  ownActions?: ReactNode
  /** Stands below what is known about them. */
  children?: ReactNode
}

/** Somebody as their colleagues see them: face, work, and the ways to reach them. The page takes its tint from their place. */
export const PersonView = observer(function PersonView({ store, ways, ownActions, children }: Props) {
  const { person, cover, failure } = store
  if (failure) {
    return (
      <Card>
        <PersonFailure failure={failure} allHref={ways.getPeopleHref()} onTryAgain={store.load} />
      </Card>
    )
  }
  if (!person) return <LoadingPerson />
  return (
    <>
      <HeroCard
        imageSrc={cover?.url ?? patternOf(person.id)}
        portrait={<Avatar url={person.avatar} text={person.name} size={88} isDecorative />}
        headingTag="h1"
        title={person.displayName || person.name}
        lead={person.jobTitle}
      >
        {person.id === permissionHelper.getCurrentUserId() ? ownActions : <ContactButton person={person} />}
      </HeroCard>
      <PageColumns side={<Surroundings person={person} ways={ways} />}>
        <About person={person} />
        {children}
      </PageColumns>
    </>
  )
})

/** Grey until the picture is here, so that the page doesn't change from one colour to another. */
export const tintOfPerson = ({ cover }: PersonStore): string | undefined => (cover ? cover.tint : colors.neutral400)

function ContactButton({ person }: { person: User }) {
  const name = callingName(person)
  if (person.email) {
    return (
      <Button category="onDeep" size="jumbo" icon={Mail} href={mailTo(person.email)}>
        {t('USERS.PROFILE.WRITE', 'Write to {{name}}', { name })}
      </Button>
    )
  }
  if (!person.phoneNumber) return null
  return (
    <Button category="onDeep" size="jumbo" icon={Phone} href={callTo(person.phoneNumber)}>
      {t('USERS.PROFILE.CALL', 'Call {{name}}', { name })}
    </Button>
  )
}

function About({ person }: { person: User }) {
  const { biography, email, phoneNumber, customAttributes } = person
  const facts = customAttributes.filter(({ isVisible, values: [value] }) => isVisible && value)
  return (
    <Card title={t('USERS.PROFILE.ABOUT', 'About {{name}}', { name: callingName(person) })}>
      {biography && (
        <p className={styles.biography} dir="auto">
          {biography}
        </p>
      )}
      <Facts>
        {email && (
          <Fact name={t('USERS.PROFILE.EMAIL', 'Email')}>
            <a className={styles.contact} href={mailTo(email)}>
              {email.split('@')[0]}@<wbr />
              {email.split('@')[1]}
            </a>
          </Fact>
        )}
        {phoneNumber && (
          <Fact name={t('USERS.PROFILE.PHONE', 'Phone')}>
            <a className={styles.contact} href={callTo(phoneNumber)} dir="ltr">
              {phoneNumber}
            </a>
          </Fact>
        )}
        {facts.map(({ id, displayName, values }) => (
          <Fact key={id} name={displayName}>
            {listFacts(values)}
          </Fact>
        ))}
      </Facts>
    </Card>
  )
}

/** Where somebody works, and with whom. */
function Surroundings({ person, ways }: { person: User; ways: Ways }) {
  const { department, homeNetworkId, homeNetworkName, homeLocation, manager } = person
  return (
    <Card title={t('USERS.PROFILE.AT_WORK', 'At work')}>
      <ul>
        {homeNetworkName && (
          <CardRow
            picture={<Thumbnail imageSrc={imagePreview(homeNetworkId, 'image-thumb')} kind="building" size={44} />}
            title={listFacts([homeNetworkName, homeLocation?.floorName, homeLocation?.zoneName])}
            subtitle={t('USERS.PROFILE.LOCATION', 'Location')}
            href={ways.getPeopleHref({ homeLocationIds: homeNetworkId })}
          />
        )}
        {department && (
          <CardRow
            picture={<Thumbnail kind="user-group" size={44} />}
            title={department}
            subtitle={t('USERS.PROFILE.DEPARTMENT', 'Department')}
            href={ways.getPeopleHref({ departments: department })}
          />
        )}
        {manager && (
          <CardRow
            picture={<Avatar url={getUserProfileImage(manager.id)} text={manager.name} size={44} isDecorative />}
            title={manager.name}
            subtitle={t('USERS.PROFILE.MANAGER', 'Manager')}
            href={ways.getPersonHref(manager.id)}
          />
        )}
      </ul>
    </Card>
  )
}

const LoadingPerson = () => (
  <div role="status" aria-busy className={styles.loading}>
    <VisuallyHidden>{t('COMMON.LABELS.LOADING', 'Loading')}</VisuallyHidden>
    <Skeleton className={styles.loadingHero} />
    <PageColumns side={<LoadingCard />}>
      <LoadingCard />
    </PageColumns>
  </div>
)

const LoadingCard = () => (
  <Card className={styles.loadingCard}>
    <SkeletonText width="40%" />
    <SkeletonText />
    <SkeletonText width="72%" />
  </Card>
)
