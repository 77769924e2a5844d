import { modalService } from '~/platform/dialogs'
import { isAllowedAddress } from '~/platform/texts/addresses'
import { readLinkAddress } from '../../text/link-entities'

/** Asks for the address of a film or a page. Nothing when somebody changes their mind. */
export async function askForEmbed(translate: (text: string) => string, address = ''): Promise<string | undefined> {
  const find = (typed: string) => {
    const url = readLinkAddress(typed)
    return url && isAllowedAddress(url, 'frame') ? url : undefined
  }
  const options = {
    title: translate('Where the video or page is'),
    placeholder: 'https://',
    saveLabel: translate('Show it'),
    callback: async (typed: string) => {
      if (!find(typed)) throw translate('This address can’t be opened')
    },
  }
  const typed = await modalService.ask({ component: 'renameModal', resolve: { model: { name: address, options } } })
  return typed && find(typed)
}
