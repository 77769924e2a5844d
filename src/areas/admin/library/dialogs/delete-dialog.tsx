import { Button } from '~/kit/buttons/button'
import { letKeyboardScroll } from '~/kit/layout/focusable'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import type { DialogProps } from '~/platform/dialogs'
import { readableName } from '~/platform/texts/names'
import { t } from '~/platform/texts/texts'
import * as styles from './delete-dialog.css'
import { ItemThumbnail } from './item-thumbnail'

/** Asks before contents and folders are deleted for good. */
export default function ClmDeleteContentModal({ resolve, close, dismiss }: DialogProps<'clmDeleteContentModal'>) {
  const { contents } = resolve.model
  const shown = contents.slice(0, mostShown)
  const hasFolder = contents.some(({ _dtoType }) => _dtoType === 'libraryFolder')
  return (
    <>
      <ModalHeader showCloseButton={false}>{t('LIBRARY.LABELS.DELETE', 'Delete for good?')}</ModalHeader>
      <ModalBody className={styles.body}>
        <p>
          {t(
            'LIBRARY.LABELS.DELETE_SEVERAL',
            'You are about to delete the following {{number | one: item: | other: # items:}}',
            { number: contents.length },
          )}
        </p>
        <ul ref={letKeyboardScroll} className={styles.strip}>
          {shown.map((item) => (
            <li key={item.id} className={styles.item}>
              <ItemThumbnail item={item} size={96} />
              <bdi className={styles.name}>{readableName(item.name)}</bdi>
            </li>
          ))}
          {shown.length < contents.length && (
            <li className={styles.others}>
              {t('LIBRARY.LABELS.OTHERS', '+ {{number}}', { number: contents.length - shown.length })}
            </li>
          )}
        </ul>
        <p>
          {hasFolder
            ? t(
                'LIBRARY.LABELS.DELETE_FOLDER_HINT',
                'A folder goes with all that is in it. Channels lose what they show of it, and nothing can be brought back.',
              )
            : t('LIBRARY.LABELS.DELETE_HINT', 'Channels that show it lose it too. It can’t be brought back.')}
        </p>
      </ModalBody>
      <ModalFooter>
        <Button category="blind" autoFocus onClick={() => dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button category="destructive" onClick={() => close()}>
          {t('COMMON.ACTIONS.DELETE', 'Delete')}
        </Button>
      </ModalFooter>
    </>
  )
}

/** People don't look through more than that. */
const mostShown = 30
