import { modalService } from '~/platform/dialogs'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'

/** Takes the text of a code in sight, and answers what it means. Nothing for a code of others. */
export type ReadCode = (text: string) => string | undefined

/** Browsers lend the camera only to https pages. */
export const canScanCodes = (): boolean =>
  mobileAppHelper.isApp() || (window.isSecureContext && navigator.mediaDevices !== undefined)

/**
 * Lets people hold the camera to a code, until `read` makes something of what it sees. Rejects with a text for people
 * when there is no camera or it may not be used, and without one when they change their mind.
 */
export const scanCode = (read: ReadCode): Promise<string> =>
  modalService.openCustom({ component: 'codeScannerModal', size: 'md', resolve: { read } })
