import { observer } from 'mobx-react-lite'
import { getSubTypesList, listPlaceTypes } from '~/data/maps/place-kinds'
import { Select } from '~/kit/fields/select'
import { FieldPair } from '~/kit/layout/page-parts'
import { isPoiResourceReservable } from '~/platform/session/platform-version'
import { t } from '~/platform/texts/texts'
import type { PlaceEditor } from '../place-editor'

/** A room, a space such as a desk, or something else, and which kind of it. */
export const KindFields = observer(function KindFields({ editor: { place, saved, change } }: { editor: PlaceEditor }) {
  const { type, subType } = place
  const types = listPlaceTypes().filter(
    ({ value }) => value !== 'POI' || saved.type === 'POI' || isPoiResourceReservable(),
  )
  const changeType = (chosen: string) => {
    const kinds = getSubTypesList(chosen)
    const before = chosen === saved.type ? saved.subType : undefined
    change({ type: chosen, subType: before ?? kinds.find(({ value }) => value === subType)?.value ?? kinds[0]?.value })
  }
  return (
    <FieldPair>
      <Select
        label={t('COMMON.LABELS.TYPE', 'Type')}
        options={types}
        value={types.find(({ value }) => value === type)?.value ?? null}
        onChange={changeType}
      />
      <Select
        label={t('MAPS.EDITOR.KIND', 'Subtype')}
        options={getSubTypesList(type)}
        value={subType ?? null}
        onChange={(chosen) => change({ subType: chosen })}
      />
    </FieldPair>
  )
})
