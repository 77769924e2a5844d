import { useCurrentStateAndParams } from '@uirouter/react'
import { ArrowLeft, Mail, Pencil, Phone } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import type { User } from '~/data/users/user'
import { Button } from '~/kit/buttons/button'
import { VisuallyHidden } from '~/kit/buttons/visually-hidden'
import { Skeleton, SkeletonText } from '~/kit/feedback/skeleton'
import { Card, CardRow, Fact, Facts } from '~/kit/layout/card'
import { BackBar, EmployeePage } from '~/kit/layout/employee-page'
import { HeroCard } from '~/kit/layout/hero-card'
import { PageColumns } from '~/kit/layout/page-parts'
import { Avatar } from '~/kit/media/avatar'
import { TintLabel } from '~/kit/media/badges'
import { Thumbnail } from '~/kit/media/thumbnail'
import { colors } from '~/kit/styles/tokens'
import { getListHref } from '~/parts/records/use-list-query'
import { getUserProfileImage, imagePreview } from '~/platform/requests/media-addresses'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { callTo, mailTo } from './contact'
import { PersonFailure } from './person-failure'
import * as styles from './person-page.css'
import { createPersonStore, mayEdit } from './person-store'

/** Somebody as their colleagues see them. */
export default observer(function PersonPage() {
  const { params } = useCurrentStateAndParams()
  const [store] = useState(() => createPersonStore(params.id))
  useEffect(() => store.open(), [store])
  const { person, cover, failure } = store

  return (
    <EmployeePage
      // Grey until the picture is here, so that the page doesn't change from one colour to another.
      tint={cover ? cover.tint : colors.neutral400}
      bar={
        <BackBar backHref={getListHref('samplelayouts.people')}>
          {person?.homeNetworkName && <TintLabel>{person.homeNetworkName}</TintLabel>}
        </BackBar>
      }
    >
      <Button
        category="iconNeutral"
        size="small"
        icon={ArrowLeft}
        href={getListHref('samplelayouts.people')}
        className={styles.backOnDesk}
      >
        {t('SAMPLES.PEOPLE.TITLE', 'People')}
      </Button>
      {person ? (
        <>
          <HeroCard
            imageSrc={cover?.url}
            portrait={<Avatar url={person.avatar} text={person.name} size={88} isDecorative />}
            headingTag="h1"
            title={person.name}
            lead={person.jobTitle}
          >
            <ContactButton person={person} />
          </HeroCard>
          <PageColumns side={<Surroundings person={person} />}>
            <About person={person} />
          </PageColumns>
        </>
      ) : failure ? (
        <Card>
          <PersonFailure failure={failure} onTryAgain={store.load} />
        </Card>
      ) : (
        <LoadingPerson />
      )}
    </EmployeePage>
  )
})

function ContactButton({ person }: { person: User }) {
  const name = person.firstName || person.name
  if (person.email) {
    return (
      <Button category="onDeep" size="jumbo" icon={Mail} href={mailTo([person])}>
        {t('SAMPLES.PERSON.WRITE', 'Write to {{name}}', { name })}
      </Button>
    )
  }
  if (!person.phoneNumber) return null
  return (
    <Button category="onDeep" size="jumbo" icon={Phone} href={callTo(person.phoneNumber)}>
      {t('SAMPLES.PERSON.CALL', 'Call {{name}}', { name })}
    </Button>
  )
}

function About({ person }: { person: User }) {
  const { id, biography, email, phoneNumber, customAttributes } = person
  const facts = customAttributes.filter(({ isVisible, values: [value] }) => isVisible && value)
  return (
    <Card
      title={t('SAMPLES.PERSON.ABOUT', 'About {{name}}', { name: person.firstName || person.name })}
      action={
        mayEdit(person) && (
          <Button
            category="blind"
            size="small"
            icon={Pencil}
            href={routerService.getHref('samplelayouts.personform', { id }) ?? ''}
          >
            {t('COMMON.ACTIONS.EDIT', 'Edit')}
          </Button>
        )
      }
    >
      {biography && <p className={styles.biography}>{biography}</p>}
      <Facts>
        {email && (
          <Fact name={t('SAMPLES.PERSON.EMAIL', 'E-mail')}>
            <a className={styles.contact} href={mailTo([person])}>
              {email.split('@')[0]}@<wbr />
              {email.split('@')[1]}
            </a>
          </Fact>
        )}
        {phoneNumber && (
          <Fact name={t('SAMPLES.PERSON.PHONE', 'Phone')}>
            <a className={styles.contact} href={callTo(phoneNumber)} dir="ltr">
              {phoneNumber}
            </a>
          </Fact>
        )}
        {facts.map(({ id, displayName, values }) => (
          <Fact key={id} name={displayName}>
            {values[0]}
          </Fact>
        ))}
      </Facts>
    </Card>
  )
}

/** Where somebody works, and with whom. */
function Surroundings({ person }: { person: User }) {
  const { department, homeNetworkId, homeNetworkName, homeLocation, manager } = person
  return (
    <Card title={t('SAMPLES.PERSON.AT_WORK', 'At work')}>
      <ul>
        {homeNetworkName && (
          <CardRow
            picture={<Thumbnail imageSrc={imagePreview(homeNetworkId, 'image-thumb')} kind="building" size={44} />}
            title={[homeNetworkName, homeLocation?.floorName, homeLocation?.zoneName].filter(Boolean).join(', ')}
            subtitle={t('SAMPLES.PEOPLE.LOCATION', 'Location')}
            href={routerService.getHref('samplelayouts.people', { homeLocationIds: homeNetworkId }) ?? ''}
          />
        )}
        {department && (
          <CardRow
            picture={<Thumbnail kind="user-group" size={44} />}
            title={department}
            subtitle={t('SAMPLES.PEOPLE.DEPARTMENT', 'Department')}
            href={routerService.getHref('samplelayouts.people', { departments: department }) ?? ''}
          />
        )}
        {manager && (
          <CardRow
            picture={<Avatar url={getUserProfileImage(manager.id)} text={manager.name} size={44} isDecorative />}
            title={manager.name}
            subtitle={t('SAMPLES.PERSON.MANAGER', 'Manager')}
            href={routerService.getHref('samplelayouts.person', { id: manager.id }) ?? ''}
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
