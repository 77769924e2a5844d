import { accountService } from '~/data/accounts/account-service'
import { Avatar } from '~/kit/media/avatar'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import type { DialogProps } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'
import { ChoiceList } from './choice-list'

/** Hands the chosen account over in the record that it was given. */
export default function ChangeAccountDialog({ resolve: { account }, close }: DialogProps<'changeAccountModal'>) {
  const title = t('PROFILE.MENU.SWITCH', 'Switch account')
  return (
    <>
      <ModalHeader>{title}</ModalHeader>
      <ModalBody>
        <ChoiceList
          aria-label={title}
          retrieveItemsAsync={accountService.getAccounts}
          chosenId={account.id === undefined ? undefined : String(account.id)}
          Picture={AccountPicture}
          onChoose={({ id, name }) => close(Object.assign(account, { id, name }))}
        />
      </ModalBody>
    </>
  )
}

const AccountPicture = ({ name }: { name: string }) => <Avatar text={name} size={48} isDecorative />
