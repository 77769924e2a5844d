import { ModalHeader } from '~/kit/overlays/dialog-parts'
import type { DialogProps } from '~/platform/dialogs'
import { CompanyLogo } from './company-logo'
import * as styles from './console-menu.css'
import { ConsoleSidebar } from './console-sidebar'

/** The main menu where it has no room beside the page. */
export default function ConsoleMenu({ dismiss }: DialogProps<'consoleMenu'>) {
  return (
    <div className={styles.menu}>
      <ConsoleSidebar
        header={
          <ModalHeader>
            <CompanyLogo />
          </ModalHeader>
        }
        onOpen={() => void dismiss('cancel')}
      />
    </div>
  )
}
