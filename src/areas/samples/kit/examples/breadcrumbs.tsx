/*
 * Draws a trail of three steps: a link to the kit, a plain name, and the current page with its
 * neighbours as `items`. The links come from the router by state name, so no paths are written
 * here.
 */
import { Breadcrumbs } from '~/kit/navigation/breadcrumbs'
import { routerService } from '~/platform/router/router'
import type { KitExample } from '../kit-example'
import { State } from '../state'

export const example: KitExample = { group: 'Navigation', title: 'Breadcrumbs', Example: BreadcrumbsExample }

function BreadcrumbsExample() {
  const kit = { name: 'Controls', href: routerService.getHref('samplelayouts.kit', { example: null }) }
  const navigation = { name: 'Navigation' }
  const page = { name: 'Breadcrumbs', items: [pageOf('tabs', 'Tabs'), pageOf('breadcrumbs', 'Breadcrumbs')] }
  return (
    <State name="The way down to a page, with those beside it; a phone shows only the step above" wide>
      <Breadcrumbs items={[kit, navigation, page]} />
    </State>
  )
}

/**
 * Can stand below its use, since it is called at render time, after the module has loaded. The
 * fallback keeps `href` a string when the router gives none.
 */
const pageOf = (example: string, name: string) => ({
  name,
  href: routerService.getHref('samplelayouts.kit', { example }) ?? '',
})
