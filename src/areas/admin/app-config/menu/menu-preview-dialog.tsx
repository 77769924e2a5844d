import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { sectionMenuHelper } from '~/data/navigation/section-menu-helper'
import type { TargetTag } from '~/data/targets/target'
import { themeService } from '~/data/theme/theme-service'
import { userService } from '~/data/users/user-service'
import { Skeleton } from '~/kit/feedback/skeleton'
import { useLoaded } from '~/kit/layout/use-loaded'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import { BrowseSectionMenu } from '~/parts/navigation/section-menu'
import { LoadFailure } from '~/parts/screens/load-failure'
import type { DialogProps } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'
import { useNamedTargets } from '../reach/known-targets'
import { ViewerField } from '../reach/viewer-filter'
import { bar } from './menu.css'

/** The menu of the employee app as it looks to oneself, or to others. */
export default observer(function EmployeeAppConfigNavigationPreview({
  resolve,
}: DialogProps<'employeeAppConfigNavigationPreview'>) {
  const [chosen, setChosen] = useState(resolve.viewer)
  const [viewer] = useNamedTargets(chosen ? [chosen] : [])
  return (
    <>
      <ModalHeader>{t('APPCONFIG.SECTION_MENU.PREVIEW', 'Preview menu')}</ModalHeader>
      <ModalBody className={widerStack}>
        <ViewerField
          label={t('APPCONFIG.SECTION_MENU.WHOSE', 'Whose menu? Yours, unless you name somebody.')}
          viewer={viewer}
          onChange={setChosen}
        />
        <MenuOf key={viewer?.id} viewer={viewer} />
      </ModalBody>
    </>
  )
})

function MenuOf({ viewer }: { viewer: TargetTag | undefined }) {
  const { result, hasFailed, reload } = useLoaded(async () => {
    const [entries, most] = await Promise.all([readMenu(viewer), readWidth(viewer).catch(() => undefined)])
    return { entries, most }
  })
  if (hasFailed)
    return (
      <LoadFailure text={t('APPCONFIG.SECTION_MENU.MENU_NOT_LOADED', 'The menu didn’t load.')} onTryAgain={reload} />
    )
  if (!result) return <Skeleton height={64} />
  const { entries, most } = result
  if (entries.length === 0)
    return <EmptyState title={t('APPCONFIG.SECTION_MENU.EMPTY', 'There is nothing in this menu')} />
  return (
    <div className={bar}>
      <BrowseSectionMenu menuItems={entries} maxPrimaryItems={most} options={{ blockRedirect: true }} />
    </div>
  )
}

/** How many entries stand in the bar, which each home page settles for its people. Groups may have several. */
async function readWidth(viewer: TargetTag | undefined): Promise<number | undefined> {
  if (!viewer || viewer.tagType === 'user-group')
    return (await themeService.getEmployeeAppTheme()).menu?.maxPrimaryItems
  const isPerson = viewer.tagType === 'user'
  const placeId = isPerson ? (await userService.getProfileUser(viewer.id)).homeNetworkId : viewer.id
  return placeId ? (await themeService.getHomepagePreview(placeId))?.menu.maxPrimaryItems : undefined
}

function readMenu(viewer: TargetTag | undefined) {
  if (!viewer) return sectionMenuHelper.getMySectionMenu()
  const idOf = (tagType: string) => (viewer.tagType === tagType ? viewer.id : undefined)
  return sectionMenuHelper.getPreviewSectionMenu(idOf('user'), idOf('user-group'), idOf('network'))
}
