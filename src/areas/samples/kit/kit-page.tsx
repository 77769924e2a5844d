/*
 * Collects the examples from their folder and opens the one that the route's example parameter
 * names. A wide screen has the index beside the open example; a narrow one shows either the index
 * or a single example with a way back. Both indexes draw on the same groups and links, and
 * choosing is plain navigation, so the page keeps no choice of its own and an example can be
 * opened by its link.
 */
import { useCurrentStateAndParams } from '@uirouter/react'
import { Fragment } from 'react'
import { Card, CardRow } from '~/kit/layout/card'
import { BackBar, EmployeePage } from '~/kit/layout/employee-page'
import { letKeyboardScroll } from '~/kit/layout/focusable'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { mediaQueries } from '~/kit/styles/tokens'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { exampleGroups, type KitExample } from './kit-example'
import * as styles from './kit-page.css'

/**
 * Vite resolves this while building, so the pattern has to stay a literal. Being eager, it yields
 * the modules themselves and not functions that load them, which lets the next statement read each
 * example at once. A new file in the folder needs no registering, but must export example.
 */
const modules = import.meta.glob<{ example: KitExample }>('./examples/*.tsx', { eager: true })
/**
 * The file's name becomes the id: ./examples/workspace-cards.tsx turns into workspace-cards. As
 * the id is part of the link, renaming a file changes its address.
 */
const examples = Object.entries(modules).map(([path, { example }]) => ({
  ...example,
  id: path.replace('./examples/', '').replace('.tsx', ''),
}))

/**
 * Leaves out groups that have no example, so no heading stands over nothing, and keeps the order
 * of exampleGroups.
 */
const shownGroups = exampleGroups.filter((group) => examples.some((example) => example.group === group))

/** Every control in all its states, and three whole pages made of them. */
export default function KitPage() {
  const { params } = useCurrentStateAndParams()
  // Undefined both without the parameter and with an id that no file has; the two layouts below
  // each deal with that in their own way.
  const chosen = examples.find(({ id }) => id === params.example)
  const isWide = useMediaQuery(mediaQueries.tabletLandscape)

  if (isWide) {
    // With nothing chosen, the first example of the first group, Style, is opened. If that group
    // is empty too, the sheet stays blank.
    const shown = chosen ?? examples.find(({ group }) => group === exampleGroups[0])
    return (
      <div className={styles.desk}>
        <SideIndex chosen={shown?.id} />
        {/* Each example begins at its top. */}
        <div key={shown?.id} ref={letKeyboardScroll} className={styles.sheet}>
          {shown && <Shown {...shown} />}
        </div>
      </div>
    )
  }
  // There is no room for both here, so without a valid choice the index takes the whole page; the
  // back link below leads to it by naming no example.
  if (!chosen) return <PhoneIndex />
  return (
    <EmployeePage bar={<BackBar backHref={hrefOf()} />}>
      <Card>
        <Shown {...chosen} />
      </Card>
    </EmployeePage>
  )
}

const Shown = ({ title, Example }: KitExample) => (
  <>
    <h2 className={styles.title}>{title}</h2>
    <Example />
  </>
)

function PhoneIndex() {
  return (
    <EmployeePage
      title={t('SAMPLES.KIT.CONTROLS', 'Controls')}
      lead={t('SAMPLES.KIT.LEAD', 'Everything that our pages are made of. Try it.')}
    >
      <Card title={t('SAMPLES.KIT.PAGES', 'Whole pages')}>
        <ul>
          {samplePages().map(({ title, subtitle, href }) => (
            <CardRow key={href} title={title} subtitle={subtitle} href={href} />
          ))}
        </ul>
      </Card>
      {shownGroups.map((group) => (
        <Card key={group} title={group}>
          <ul>
            {examplesOf(group).map(({ id, title }) => (
              <CardRow key={id} title={title} href={hrefOf(id)} />
            ))}
          </ul>
        </Card>
      ))}
    </EmployeePage>
  )
}

/**
 * Gets the id of the example that is shown, not the one in the address, so the fallback is marked
 * as well. The aria-current set here is also what the item style hangs its highlight on.
 */
function SideIndex({ chosen }: { chosen: string | undefined }) {
  return (
    <nav className={styles.side} aria-label={t('SAMPLES.KIT.CONTROLS', 'Controls')}>
      <p className={styles.name}>{t('SAMPLES.KIT.CONTROLS', 'Controls')}</p>
      <p className={styles.group}>{t('SAMPLES.KIT.PAGES', 'Whole pages')}</p>
      {samplePages().map(({ title, href }) => (
        <a key={href} className={styles.item} href={href}>
          {title}
        </a>
      ))}
      {shownGroups.map((group) => (
        <Fragment key={group}>
          <p className={styles.group}>{group}</p>
          {examplesOf(group).map(({ id, title }) => (
            <a key={id} className={styles.item} href={hrefOf(id)} aria-current={id === chosen ? 'page' : undefined}>
              {title}
            </a>
          ))}
        </Fragment>
      ))}
    </nav>
  )
}

const examplesOf = (group: KitExample['group']) => examples.filter((example) => example.group === group)

/**
 * Without an id the parameter is passed as null, which gives the link to the index. A link that
 * can't be made becomes an empty string, because the callers need a string.
 */
const hrefOf = (example: string | null = null) => routerService.getHref('samplelayouts.kit', { example }) ?? ''

/**
 * A function and not a constant, so that texts and links are looked up when an index renders and
 * not while the module loads.
 */
const samplePages = () => [
  {
    title: t('SAMPLES.LAYOUTS.TITLE', 'Layouts'),
    subtitle: t('SAMPLES.KIT.LAYOUTS_HINT', 'Tabs, with forms, lists and dialogs behind them'),
    href: routerService.getHref('samplelayouts.layout1') ?? '',
  },
  {
    title: t('SAMPLES.KIT.ACTIONS', 'Actions'),
    subtitle: t('SAMPLES.KIT.ACTIONS_HINT', 'One button that offers several'),
    href: routerService.getHref('samplelayouts.layout2') ?? '',
  },
]
