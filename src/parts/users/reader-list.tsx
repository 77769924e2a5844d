import { UserPlus, X } from 'lucide-react'
import { modalHelper } from '~/data/dialogs/modal-helper'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { Select } from '~/kit/fields/select'
import { ListItem } from '~/kit/lists/items/list-item'
import { Avatar } from '~/kit/media/avatar'
import { Thumbnail } from '~/kit/media/thumbnail'
import { getUserProfileImage } from '~/platform/requests/media-addresses'
import { t } from '~/platform/texts/texts'
import * as styles from './reader-list.css'
import { pickedOf, type Reader, readersOf } from './readers'

interface Props {
  readers: readonly Reader[]
  onChange: (readers: Reader[]) => void
}

/** People and groups, with what each may do. A button adds others. */
export function ReaderList({ readers, onChange }: Props) {
  async function add(): Promise<void> {
    const selectedItems = pickedOf(readers)
    const title = t('LIBRARY.LABELS.SHARE_WITH', 'Share with')
    const isChosen = await modalHelper
      .openUserPicker({ selectedItems, options: { type: 'user,usergroup', title } })
      .then(
        () => true,
        () => false,
      )
    if (isChosen) onChange(readersOf(selectedItems, readers))
  }

  return (
    <>
      {readers.length > 0 && (
        <ul className={styles.readers}>
          {readers.map((reader) => (
            <ReaderRow
              key={reader.id}
              reader={reader}
              onChange={(changed) => onChange(readers.map((one) => (one === reader ? changed : one)))}
              onRemove={() => onChange(readers.filter((one) => one !== reader))}
            />
          ))}
        </ul>
      )}
      <Button category="secondary" icon={UserPlus} className={styles.add} onClick={() => void add()}>
        {t('LIBRARY.ACTIONS.ADD_PEOPLE', 'Add people or groups')}
      </Button>
    </>
  )
}

interface RowProps {
  reader: Reader
  onChange: (reader: Reader) => void
  onRemove: () => void
}

function ReaderRow({ reader, onChange, onRemove }: RowProps) {
  const { id, name, type, permission } = reader
  const kinds = {
    User: undefined,
    UserGroup: t('LIBRARY.LABELS.USER_GROUP', 'User group'),
    Account: t('LIBRARY.LABELS.WHOLE_ORGANISATION', 'The whole organization'),
  }
  return (
    <li className={styles.reader}>
      <ListItem title={name} subtitle={kinds[type]} className={styles.name}>
        {type === 'User' ? (
          <Avatar url={getUserProfileImage(id)} text={name} isDecorative />
        ) : (
          <Thumbnail kind="user-group" size={40} />
        )}
      </ListItem>
      <Select
        aria-label={t('LIBRARY.LABELS.RIGHTS_OF', 'What {{name}} can do', { name })}
        className={styles.right}
        options={[
          { value: 'r', label: t('LIBRARY.LABELS.CAN_VIEW', 'can view') },
          { value: 'rw', label: t('LIBRARY.LABELS.CAN_EDIT', 'can edit') },
        ]}
        value={permission}
        onChange={(chosen) => onChange({ ...reader, permission: chosen })}
      />
      <IconButton
        category="iconNeutral"
        size="small"
        icon={X}
        iconA11yMessage={t('LIBRARY.ACTIONS.UNSHARE', 'Don’t share with {{name}}', { name })}
        onClick={onRemove}
      />
    </li>
  )
}
