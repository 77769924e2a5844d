import { LayoutDashboard, Menu } from 'lucide-react'
import { IconButton } from '~/kit/buttons/icon-button'
import { modalService } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'
import { drawer } from './menu-button.css'

/** Opens the main menu where it has no room beside the page. */
export const MenuButton = () => (
  <IconButton
    category="iconNeutral"
    size="small"
    icon={Menu}
    iconA11yMessage={t('FRAME.MENU.OPEN', 'Menu')}
    aria-haspopup="dialog"
    onClick={() => openMenu(drawer)}
  />
)

/** The same in the employee app, whose own menu has other entries. It stands at the other end of the bar. */
export const ConsoleButton = () => (
  <IconButton
    category="iconNeutral"
    size="small"
    icon={LayoutDashboard}
    iconA11yMessage={t('FRAME.NAME', 'Console')}
    aria-haspopup="dialog"
    onClick={() => openMenu()}
  />
)

const openMenu = (windowClass?: string) =>
  void modalService.ask({ component: 'consoleMenu', kind: 'drawer', windowClass, resolve: {} })
