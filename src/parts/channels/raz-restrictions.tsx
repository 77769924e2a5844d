import { Checkbox, CheckboxGroup } from '~/kit/fields/checkbox'
import { widerStack } from '~/kit/styles/arranging.css'
import { t } from '~/platform/texts/texts'
import * as styles from './raz-restrictions.css'
import { editorApprovalChange, type EditorRestriction, type Restrictions } from './restrictions'

interface Props {
  restrictions: Restrictions
  onChange: (restrictions: Restrictions) => void
}

/** Which changes editors may make, which of them wait for a publisher, and which formats each type of content may have. */
export function RazRestrictions({ restrictions, onChange }: Props) {
  const { changes, contentTypes } = restrictions
  const setChanges = (changed: EditorRestriction[]) => onChange({ ...restrictions, changes: changed })
  const contentFormatChange = (selectedFormats: string[], index: number) =>
    onChange({
      ...restrictions,
      contentTypes: contentTypes.map((one, place) => (place === index ? { ...one, selectedFormats } : one)),
    })
  return (
    <div className={widerStack}>
      <ul aria-label={t('CHANNELS.RESTRICTIONS.EDITORS', 'What editors may do')} className={styles.rows}>
        {changes.map(({ id, allowed, reqApproval, disabled }) => (
          <li key={id} className={styles.row}>
            <Checkbox
              label={nameChange(id)}
              checked={allowed}
              disabled={disabled}
              onChange={() => setChanges(editorApprovalChange(changes, id, !allowed))}
            />
            <Checkbox
              aria-label={nameChange(id)}
              role="group"
              label={t('CHANNELS.RESTRICTIONS.AFTER_APPROVAL', 'after approval')}
              checked={reqApproval}
              disabled={!allowed}
              onChange={() =>
                setChanges(changes.map((one) => (one.id === id ? { ...one, reqApproval: !reqApproval } : one)))
              }
            />
          </li>
        ))}
      </ul>
      {contentTypes.map(({ name, formats, selectedFormats }, index) => (
        <CheckboxGroup
          key={name}
          label={name}
          options={formats.map((format) => ({ value: format, label: format }))}
          value={selectedFormats}
          onChange={(chosen) => contentFormatChange(chosen, index)}
        />
      ))}
    </div>
  )
}

const nameChange = (id: string): string => names[id]?.() ?? id

const names: Readonly<Record<string, () => string>> = {
  addContent: () => t('CHANNELS.RESTRICTIONS.ADD_CONTENT', 'Add content'),
  addFolders: () => t('CHANNELS.RESTRICTIONS.ADD_FOLDERS', 'Add folders'),
  removeContent: () => t('CHANNELS.RESTRICTIONS.REMOVE_CONTENT', 'Remove content'),
  disableContent: () => t('CHANNELS.RESTRICTIONS.DISABLE_CONTENT', 'Switch content off'),
  changePlayout: () => t('CHANNELS.RESTRICTIONS.CHANGE_PLAYOUT', 'Change how content plays'),
  sortContent: () => t('CHANNELS.RESTRICTIONS.SORT_CONTENT', 'Change the order'),
}
