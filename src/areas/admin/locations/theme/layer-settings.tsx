/*
 * Shows the account's layers as a form, with a name and a switch per layer, buttons to add, copy
 * and remove, and a bar to save or cancel. No edits are kept here: the controls call the
 * `LayerList` handed in, which replaces its rows, and the observers draw again from what they read
 * of it. New rows are told from stored ones by their missing id.
 */
import { Copy, Plus, Trash2 } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { MAX_SUPPORTED_LAYERS } from '~/data/maps/floor-client'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { Input } from '~/kit/fields/input'
import { Switch } from '~/kit/fields/switch'
import { PageSection } from '~/kit/layout/page-parts'
import { EditorSaveBar } from '~/parts/editing/editor-page'
import { LoadingForm } from '~/parts/editing/editor-states'
import { LoadFailure } from '~/parts/screens/load-failure'
import { t } from '~/platform/texts/texts'
import { type LayerList, type LayerRow, nameOfLayer } from './layer-list'
import * as styles from './theme.css'

/** The layers that all floors of the account share: their names, and which of them employees see. */
export const MapLayerSettings = observer(function MapLayerSettings({ layers }: { layers: LayerList }) {
  // A first load that failed gets past this, to show the message and the way to try again. If a
  // later one fails, the rows stay below the message.
  if (!layers.isLoaded && !layers.hasFailed) return <LoadingForm fields={3} />
  // Adding waits for the first load, since new rows are numbered after the stored ones, and stops
  // at the number of layers that `read` asks for.
  return (
    <PageSection
      title={t('MAPS.LAYERS.TITLE', 'Layers')}
      action={
        layers.isLoaded && (
          <Button
            category="secondary"
            size="small"
            icon={Plus}
            disabled={layers.isSaving || layers.rows.length >= MAX_SUPPORTED_LAYERS}
            onClick={layers.addNewLayer}
          >
            {t('MAPS.LAYERS.ADD', 'Add layer')}
          </Button>
        )
      }
    >
      {layers.hasFailed && (
        <LoadFailure text={t('MAPS.LAYERS.FAILED', 'The layers didn’t load.')} onTryAgain={() => void layers.load()} />
      )}
      <ul className={styles.layers}>
        {layers.rows.map((row) => (
          <LayerSetting key={row.rowId} row={row} layers={layers} />
        ))}
      </ul>
      <EditorSaveBar
        changes={layers.changes}
        isSaving={layers.isSaving}
        isDisabled={!layers.isValid}
        onCancel={layers.resetLayers}
        onSave={() => void layers.saveLayers()}
      />
    </PageSection>
  )
})

const LayerSetting = observer(function LayerSetting({ row, layers }: { row: LayerRow; layers: LayerList }) {
  const { id, position, name, isEmployeeAppEnabled } = row
  const isDefault = position === 1
  // An unnamed row at position 1 reads as the default layer, one at position 4 as a new layer. The
  // buttons need such words, as the name may be empty.
  const shownName = name || (isDefault ? nameOfLayer(row) : t('MAPS.LAYERS.NEW', 'New layer'))
  // Fields are locked while saving: `saveLayers` takes the rows as stored once the answer is
  // there, so a name typed meanwhile would count as saved without having been sent.
  return (
    <li ref={id ? undefined : bringIntoSight} className={styles.layer}>
      <div className={styles.layerName}>
        <Input
          aria-label={t('MAPS.LAYERS.NAME', 'Name of layer {{position}}', { position })}
          placeholder={
            isDefault ? nameOfLayer({ ...row, name: '' }) : t('MAPS.LAYERS.ENTER_NAME', 'Enter layer name here')
          }
          value={name}
          maxLength={100}
          disabled={layers.isSaving}
          autoFocus={!id}
          onChange={({ target }) => layers.changeLayer(row, { name: target.value })}
        />
      </div>
      <Switch
        label={t('MAPS.LAYERS.FOR_EMPLOYEES', 'Employees see it')}
        checked={isEmployeeAppEnabled}
        disabled={layers.isSaving}
        onChange={(isEnabled) => layers.changeLayer(row, { isEmployeeAppEnabled: isEnabled })}
      />
      <div className={styles.layerActions}>
        {id && (
          <IconButton
            category="iconNeutral"
            size="small"
            icon={Copy}
            iconA11yMessage={t('MAPS.LAYERS.COPY_ID', 'Copy the id of {{name}}', { name: shownName })}
            onClick={() => void layers.copyIdToClipboard(row)}
          />
        )}
        {!isDefault && (
          <IconButton
            category="iconNeutral"
            size="small"
            icon={Trash2}
            iconA11yMessage={t('MAPS.LAYERS.REMOVE', 'Remove {{name}}', { name: shownName })}
            disabled={layers.isSaving}
            onClick={() => void layers.removeLayer(row)}
          />
        )}
      </div>
    </li>
  )
})

/** The bar for saving comes with the first new layer, and would cover it. */
function bringIntoSight(row: HTMLElement | null): void {
  // As one function outside the component it stays the same ref, so React calls it when the row
  // appears and not on each keystroke. When the row goes, it gets null. Waiting for a frame gives
  // the bar time to take its place, and `nearest` doesn't scroll if the row is in view already.
  requestAnimationFrame(() => row?.scrollIntoView({ block: 'nearest' }))
}
