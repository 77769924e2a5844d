/*
 * Builds three sample pages inside the page: a list and a form for administrators, and an event
 * for everybody. Each keeps a little state of its own, namely whether a display was added, the
 * typed and the saved text, and whether the visitor is coming. That state is only held in memory,
 * so a page that is mounted again starts from the beginning.
 */
import { Check, Plus } from 'lucide-react'
import { useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { Badge } from '~/kit/feedback/badge'
import { TextArea } from '~/kit/fields/text-area'
import { AdminPage, PageAction } from '~/kit/layout/admin-page'
import { Card, CardRow, Fact, Facts } from '~/kit/layout/card'
import { BackBar, EmployeePage } from '~/kit/layout/employee-page'
import { HeroCard } from '~/kit/layout/hero-card'
import { PageColumns, PageSection } from '~/kit/layout/page-parts'
import { SaveBar } from '~/kit/layout/save-bar'
import { AvatarStack } from '~/kit/media/avatar-stack'
import { DateBadge, TintLabel } from '~/kit/media/badges'
import { ScreenThumbnail, Thumbnail } from '~/kit/media/thumbnail'
import type { KitExample } from '../kit-example'
import { pictureOf } from '../sample-pictures'
import { State, StateGrid } from '../state'
import * as styles from './page-layouts.css'

export const example: KitExample = { group: 'Style', title: 'Pages', Example: PageLayouts }

/**
 * The window around each page scrolls by itself, so a long page does not stretch the grid. Its
 * style gives 600 pixels twice, as the height and as --page-height, and the two have to change
 * together.
 */
function PageLayouts() {
  return (
    <StateGrid>
      <State name="A list for administrators" wide>
        <div className={styles.window}>
          <ListPage />
        </div>
      </State>
      <State name="A form, with what was changed" wide>
        <div className={styles.window}>
          <FormPage />
        </div>
      </State>
      <State name="A page for everybody" wide>
        <div className={styles.window}>
          <EventPage />
        </div>
      </State>
    </StateGrid>
  )
}

/**
 * The target of every link in these pages, so following one ends at the kit and not at a page with
 * real data.
 */
const kitPage = '#!/samplelayouts/kit'

/**
 * The name is also the React key of the row, so it must be unique, newDisplay included. That a
 * display is offline is said twice, in the text of place and by isOff, and the two have to be kept
 * in step by hand.
 */
const displays = [
  { name: 'Birch meeting room', place: 'Harbour House', picture: pictureOf('Harbour House') },
  { name: 'Canteen menu board', place: 'Harbour House', picture: pictureOf('Terrace') },
  { name: 'Goods reception', place: 'Mill Yard, offline', picture: pictureOf('Mill Yard'), isOff: true },
]
/**
 * Has the same fields as the other displays, with the picture set to undefined, so it fits into
 * one array with them and the rows need no special case.
 */
const newDisplay = { name: 'New display', place: 'Waits for its channel', picture: undefined, isOff: true }

function ListPage() {
  // A flag is enough because the display can be added only once: the button is disabled as soon as
  // it is true.
  const [hasNew, setHasNew] = useState(false)
  // Puts the new display first, in a new array, so the shared displays stay as they are. The count
  // in the title is read from this array and goes from 3 to 4.
  const shown = hasNew ? [newDisplay, ...displays] : displays
  return (
    <AdminPage
      title="Displays"
      count={shown.length}
      action={
        <PageAction icon={Plus} disabled={hasNew} onClick={() => setHasNew(true)}>
          Add display
        </PageAction>
      }
    >
      <ul>
        {shown.map(({ name, place, picture, isOff }) => (
          <CardRow
            key={name}
            picture={<ScreenThumbnail imageSrc={picture} isOff={isOff} />}
            title={name}
            subtitle={place}
          />
        ))}
      </ul>
    </AdminPage>
  )
}

/**
 * The text that counts as saved at the start; the draft begins with the same text and one word
 * more.
 */
const message = 'Reception is on your right. Coffee is on your left.'

/**
 * The save bar works by comparing two strings. Saving copies the draft to the saved text and
 * cancelling copies the saved text back, so either way they are equal and the bar is told 0
 * changes. Typing the old text back by hand has the same effect, since no separate flag remembers
 * that something was edited. The count is 0 or 1, as there is a single field.
 */
function FormPage() {
  // Differs from the saved text from the start, so the form opens with one change to save or
  // cancel.
  const [draft, setDraft] = useState(`${message} Welcome!`)
  const [saved, setSaved] = useState(message)
  return (
    <AdminPage
      title="Welcome"
      backHref={kitPage}
      status={<Badge tone="good">On 12 displays</Badge>}
      saveBar={
        <SaveBar
          changes={draft === saved ? 0 : 1}
          note="Displays update a minute after you save."
          onCancel={() => setDraft(saved)}
          onSave={() => setSaved(draft)}
        />
      }
    >
      <PageColumns
        side={
          <Card title="Then, on this display" isFlat>
            <ul>
              <CardRow picture={<ScreenThumbnail imageSrc={pictureOf('Terrace')} />} title="Lunch menu">
                11:00
              </CardRow>
            </ul>
          </Card>
        }
      >
        <PageSection title="What people read">
          <TextArea label="Message" value={draft} onChange={(event) => setDraft(event.target.value)} />
        </PageSection>
      </PageColumns>
    </AdminPage>
  )
}

/**
 * The page and its hero card each get a tint of their own; neither is derived from the other here.
 */
function EventPage() {
  // The button toggles it, so a second press takes the answer back. The check mark and the number
  // follow: 48 going without the visitor, 49 with. The row of avatars does not change.
  const [isComing, setIsComing] = useState(false)
  return (
    <EmployeePage
      tint="#e8854f"
      bar={
        <BackBar backHref={kitPage}>
          <TintLabel>Harbour House</TintLabel>
        </BackBar>
      }
    >
      <HeroCard
        tint="#c24a2c"
        imageSrc={pictureOf('Terrace')}
        badge={<DateBadge day={15} month="May" />}
        title="Summer starts on the roof"
        lead="Friday from five, Harbour House"
      >
        <Button category="onDeep" icon={isComing ? Check : undefined} onClick={() => setIsComing(!isComing)}>
          I’m coming
        </Button>
        <AvatarStack size={28} items={guests} />
        <span>{isComing ? 49 : 48} going</span>
      </HeroCard>
      <PageColumns
        side={
          <Card title="Good to know">
            <Facts>
              <Fact name="Where">Roof terrace, floor 5</Fact>
              <Fact name="Lift">To floor 4, then the stairs</Fact>
              <Fact name="If it rains">Canteen</Fact>
            </Facts>
          </Card>
        }
      >
        <Card title="Coming up" action={<Badge tone="good">Until 09:15</Badge>}>
          <ul>
            <CardRow
              picture={<Thumbnail imageSrc={pictureOf('Mill Yard')} size={48} />}
              title="Desk at Mill Yard"
              subtitle="Mon 18 May, all day"
              href={kitPage}
            />
            <CardRow
              picture={<Thumbnail kind="visitor" size={48} />}
              title="Elif Sarı visits you"
              subtitle="Today, 14:00"
              href={kitPage}
            />
          </ul>
        </Card>
      </PageColumns>
    </EmployeePage>
  )
}

/**
 * The name is the id, the text and the key to the picture at once, so no name may occur twice.
 * With as const the names keep their literal types on the way into pictureOf. The array stands
 * below EventPage but is read only when that renders, after the whole module has run.
 */
const guests = (['Kofi Mensah', 'Hannah Vogt', 'Tomás Ferreira'] as const).map((name) => ({
  id: name,
  text: name,
  url: pictureOf(name),
}))
