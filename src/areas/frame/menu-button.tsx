import { Menu } from 'lucide-react'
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
    onClick={() =>
      void modalService.ask({ component: 'consoleMenu', kind: 'drawer', windowClass: drawer, resolve: {} })
    }
  />
)
