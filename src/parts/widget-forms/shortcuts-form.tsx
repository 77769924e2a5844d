import { Columns2, LayoutGrid, List, Plus, X } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { type ComponentType, type ReactNode, useState } from 'react'
import type { Shortcut, WidgetData } from '~/data/theme/homepage'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { Input } from '~/kit/fields/input'
import { Select } from '~/kit/fields/select'
import { FieldPair } from '~/kit/layout/page-parts'
import { RowHandle, useRowMoves } from '~/kit/lists/drag/row-moves'
import { ListItem } from '~/kit/lists/items/list-item'
import { Thumbnail } from '~/kit/media/thumbnail'
import { widerStack } from '~/kit/styles/arranging.css'
import { ClmImageUploader } from '~/parts/uploads/picture-field'
import { change } from '~/platform/records'
import { imagePreview } from '~/platform/requests/media-addresses'
import { t } from '~/platform/texts/texts'
import { readTextIn, writeTextIn } from '~/platform/texts/written-texts'
import { PageAddressField } from './page-address-field'
import * as styles from './shortcuts-form.css'
import { listShortcutIcons, usualShortcutIcon } from './shortcuts'

interface Props {
  data: WidgetData['Shortcuts']
  language: string
  onUploadStateChange(isUploading: boolean): void
  /** In place of the layouts that communities have. */
  layoutFields?: ReactNode
  /** In place of the few icons that communities choose from. */
  iconField?: ComponentType<IconProps>
}

interface IconProps {
  label: string
  value: string
  onChange(icon: string): void
}

/** Links to what people need often, and how they are laid out. */
export const ShortcutsForm = observer(function ShortcutsForm({
  data,
  language,
  onUploadStateChange,
  layoutFields,
  iconField = FewIcons,
}: Props) {
  const { shortcuts } = data
  const [opened, setOpened] = useState<Shortcut>()
  const open = (shortcut: Shortcut | undefined) => {
    // A picture on its way to the one before goes no further.
    onUploadStateChange(false)
    setOpened(shortcut)
  }
  const replaceAll = (next: Shortcut[]) => change(data, { shortcuts: next })
  const moves = useRowMoves<HTMLUListElement>(shortcuts.length, (from, to) => {
    const moved = shortcuts[from]
    if (moved) replaceAll(shortcuts.toSpliced(from, 1).toSpliced(to, 0, moved))
  })
  const add = () => {
    replaceAll([...shortcuts, { title: '', link: '' }])
    open(data.shortcuts.at(-1))
  }
  return (
    <div className={widerStack}>
      <div>
        <ul ref={moves.list} className={styles.list}>
          {shortcuts.map((shortcut, index) => {
            const name = readTextIn(shortcut, 'title', language) || shortcut.title || String(index + 1)
            const isOpen = shortcut === opened
            const { className, ...row } = moves.rowProps(index)
            return (
              // They have no id, and only the open one has fields.
              <li key={index} {...row} className={`${className} ${styles.row} ${isOpen ? styles.openRow : ''}`}>
                <RowHandle name={name} {...moves.handleProps(index)} />
                <ListItem
                  title={name}
                  subtitle={shortcut.link}
                  aria-expanded={isOpen}
                  onClick={() => open(isOpen ? undefined : shortcut)}
                >
                  <Thumbnail
                    size={40}
                    imageSrc={
                      imagePreview(shortcut.coverContentId ?? shortcut.cover?.contentId) ?? shortcut.coverWorkspaceUrl
                    }
                    iconPath={shortcut.icon || usualShortcutIcon}
                  />
                </ListItem>
                <IconButton
                  category="iconNeutral"
                  size="small"
                  icon={X}
                  iconA11yMessage={t('COMMON.ACTIONS.REMOVE_NAMED', 'Remove {{name}}', { name })}
                  onClick={() => {
                    if (isOpen) open(undefined)
                    replaceAll(shortcuts.toSpliced(index, 1))
                  }}
                />
                {isOpen && <ShortcutFields {...{ shortcut, language, onUploadStateChange, iconField }} />}
              </li>
            )
          })}
        </ul>
        <Button category="secondary" size="small" icon={Plus} onClick={add}>
          {t('EMPLOYEEAPP.COMMUNITY.WIDGETS.SHORTCUTS.ADD', 'Add a shortcut')}
        </Button>
      </div>
      {layoutFields ?? (
        <FieldPair>
          <ShortcutsLayoutSelect value={data.layout} onChange={(layout) => change(data, { layout })} />
          {data.layout !== 'Tiles' && (
            <OneOrTwoSelect value={data.columnCount} onChange={(columnCount) => change(data, { columnCount })} />
          )}
        </FieldPair>
      )}
      <LinkBrowserSelect
        value={data.externalLinkTarget}
        onChange={(externalLinkTarget) => change(data, { externalLinkTarget })}
      />
    </div>
  )
})

interface FieldsProps extends Required<Omit<Props, 'data' | 'layoutFields'>> {
  shortcut: Shortcut
}

const ShortcutFields = observer(function ShortcutFields(properties: FieldsProps) {
  const { shortcut, language, onUploadStateChange, iconField: IconField } = properties
  const { link, icon, cover, coverContentId, coverWorkspaceUrl } = shortcut
  const setCover = (picture: Pick<Shortcut, 'coverContentId' | 'coverWorkspaceUrl'>) => {
    onUploadStateChange(false)
    change(shortcut, { cover: undefined, coverContentId: undefined, coverWorkspaceUrl: undefined, ...picture })
  }
  return (
    <div className={styles.fields}>
      <Input
        autoFocus
        label={t('EMPLOYEEAPP.COMMUNITY.WIDGETS.SHORTCUTS.TITLE', 'Text')}
        placeholder={shortcut.title}
        value={readTextIn(shortcut, 'title', language)}
        error={
          language !== 'en' &&
          !shortcut.title &&
          t('EMPLOYEEAPP.COMMUNITY.WIDGETS.SHORTCUTS.NEEDS_ENGLISH', 'It needs a text in English, too.')
        }
        onChange={({ target }) => writeTextIn(shortcut, 'title', language, target.value)}
      />
      <PageAddressField value={link} onChange={(address) => change(shortcut, { link: address })} />
      <IconField
        label={t('EMPLOYEEAPP.COMMUNITY.WIDGETS.SHORTCUTS.ICON', 'Icon')}
        value={icon || usualShortcutIcon}
        onChange={(chosen) => change(shortcut, { icon: chosen })}
      />
      <ClmImageUploader
        label={t('EMPLOYEEAPP.COMMUNITY.WIDGETS.SHORTCUTS.PICTURE', 'Picture instead of the icon')}
        contentId={coverContentId ?? cover?.contentId}
        contentUrl={coverWorkspaceUrl}
        onStart={() => onUploadStateChange(true)}
        onSuccess={({ contentId, contentUrl }) =>
          setCover({ coverContentId: contentId ?? undefined, coverWorkspaceUrl: contentUrl ?? undefined })
        }
        onError={() => onUploadStateChange(false)}
        onDelete={() => setCover({})}
      />
    </div>
  )
})

/** With the one that it has, which may come from elsewhere. */
function FewIcons({ label, value, onChange }: IconProps) {
  const icons = listShortcutIcons()
  const isListed = icons.some((icon) => icon.value === value)
  const options = isListed ? icons : [{ value, label, icon: value }, ...icons]
  return <Select label={label} options={options} value={value} onChange={onChange} />
}

interface SelectProps<Value> {
  value: Value | undefined
  onChange(value: Value): void
}

const ShortcutsLayoutSelect = ({ value, onChange }: SelectProps<'List' | 'Tiles'>) => (
  <Select
    label={t('EMPLOYEEAPP.COMMUNITY.WIDGETS.SHORTCUTS.LAYOUT', 'Layout')}
    options={[
      { value: 'List', label: t('EMPLOYEEAPP.COMMUNITY.WIDGETS.SHORTCUTS.LIST', 'List'), icon: List },
      { value: 'Tiles', label: t('EMPLOYEEAPP.COMMUNITY.WIDGETS.SHORTCUTS.TILES', 'Tiles'), icon: LayoutGrid },
    ]}
    value={value === 'Tiles' ? 'Tiles' : 'List'}
    onChange={onChange}
  />
)

const OneOrTwoSelect = ({ value, onChange }: SelectProps<number>) => (
  <Select
    label={t('EMPLOYEEAPP.COMMUNITY.WIDGETS.SHORTCUTS.COLUMNS', 'Columns')}
    options={[
      { value: '1', label: '1', icon: List },
      { value: '2', label: '2', icon: Columns2 },
    ]}
    value={value === 2 ? '2' : '1'}
    onChange={(chosen) => onChange(Number(chosen))}
  />
)

const LinkBrowserSelect = ({ value, onChange }: SelectProps<string>) => {
  const options = [
    { value: 'Undefined', label: t('COMMON.LABELS.DEFAULT', 'Default') },
    {
      value: 'SystemBrowser',
      label: t('EMPLOYEEAPP.COMMUNITY.WIDGETS.SHORTCUTS.SYSTEM_BROWSER', 'Browser of the phone'),
    },
    { value: 'InAppBrowser', label: t('EMPLOYEEAPP.COMMUNITY.WIDGETS.SHORTCUTS.IN_APP_BROWSER', 'Inside the app') },
  ]
  return (
    <Select
      label={t('EMPLOYEEAPP.COMMUNITY.WIDGETS.SHORTCUTS.BROWSER', 'Where links open on phones')}
      options={options}
      value={options.find((option) => option.value === value)?.value ?? 'Undefined'}
      onChange={onChange}
    />
  )
}
