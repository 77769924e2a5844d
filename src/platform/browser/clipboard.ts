import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'

/** Rejects when the browser doesn't allow it, so say that a text was copied only afterwards. */
export async function copyToClipboard(text: string): Promise<void> {
  if (mobileAppHelper.isApp()) mobileAppHelper.copyClipboard(text)
  // Pages without https have no clipboard.
  else if (navigator.clipboard) await navigator.clipboard.writeText(text)
  else copyFromField(text)
}

function copyFromField(text: string): void {
  const { activeElement } = document
  const field = Object.assign(document.createElement('textarea'), { value: text })
  Object.assign(field.style, { position: 'absolute', top: '-1000px', left: '-1000px' })
  // A dialog keeps the focus inside itself.
  const place = activeElement?.closest('[role="dialog"], [role="alertdialog"]') ?? document.body
  place.append(field)
  field.select()
  const isCopied = document.execCommand('copy')
  field.remove()
  if (activeElement instanceof HTMLElement) activeElement.focus()
  if (!isCopied) throw new Error('The browser doesn’t allow copying.')
}
