import type { MouseEvent } from 'react'
import { extensionService } from '~/data/extensions/extension-service'
import { sectionMenuHelper } from '~/data/navigation/section-menu-helper'
import type { EmployeeAppTheme } from '~/data/theme/homepage'
import { Pressable } from '~/kit/buttons/pressable'
import { OrganisationMark } from '~/parts/theme/organisation-mark'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { router, routerService } from '~/platform/router/router'
import { consoleHelper } from '~/platform/session/console-helper'
import { authorizationService } from '~/platform/session/authorization-service'
import { t } from '~/platform/texts/texts'
import * as styles from './organisation-logo.css'

interface Props {
  /** Nothing before it has arrived. */
  theme: Partial<EmployeeAppTheme> | undefined
  isPhone: boolean
}

/** Whose app it is. It leads home. */
export function OrganisationLogo({ theme, isPhone }: Props) {
  const name = authorizationService.getCurrentUser()?.accountName ?? ''
  return (
    <Pressable
      className={styles.home}
      aria-label={t('EMPLOYEEAPP.SECTIONS.GO_HOME', '{{name}}, home', { name })}
      onClick={leadHome}
    >
      <OrganisationMark theme={theme} isCompact={isPhone} />
    </Pressable>
  )
}

/** To the page on which the person starts, which is made anew when they are there already. */
function leadHome({ altKey, shiftKey }: MouseEvent): void {
  if (altKey && shiftKey) return consoleHelper.switchToDev()
  const extension = extensionService.getDefaultExtension()
  const page = extension && extensionService.getStateReference(extension)
  if (!page) return
  const isInEmployeeApp = router.globals.current.name?.startsWith('browse')
  if (extension.id === RAZEnums.Extension.Dashboard && isInEmployeeApp) void sectionMenuHelper.gotoFirstValidSection()
  else void routerService.goTo(page, { reload: 'browse.home' })
}
