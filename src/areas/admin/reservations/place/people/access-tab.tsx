import { UserPlus } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { PlacePermission } from '~/data/reservations/places/resource'
import { Button } from '~/kit/buttons/button'
import { RadioGroup } from '~/kit/fields/radio-group'
import { wideStack, widerStack } from '~/kit/styles/arranging.css'
import { soft } from '~/kit/styles/text.css'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import type { PlaceEditor } from '../place-editor'
import { PeopleList } from './people-list'
import { addPeople, removePerson } from './place-people'

/** Who finds the place, and can book it. */
export const AccessPermissions = observer(function AccessPermissions({ editor }: { editor: PlaceEditor }) {
  const { place, saved, isForSomeOnly } = editor
  const { accessControlPermissionSetting, accessControlPermissions: people = [] } = place
  const isExplicit = accessControlPermissionSetting === 'Explicit'
  const choice = !isExplicit ? 'above' : isForSomeOnly ? 'some' : 'everybody'
  // Whoever comes back to "only" them finds those who were named.
  const [named, setNamed] = useState(saved.accessControlPermissions ?? [])
  const setPeople = (accessControlPermissions: PlacePermission[]) => {
    setNamed(accessControlPermissions)
    editor.change({ accessControlPermissions })
  }

  const choose = (chosen: typeof choice) => {
    change(editor, { isForSomeOnly: chosen === 'some' })
    const wasAbove = saved.accessControlPermissionSetting !== 'Explicit'
    const whileAbove = (wasAbove && saved.accessControlPermissions) || []
    editor.change({
      accessControlPermissionSetting: chosen === 'above' ? 'Inherited' : 'Explicit',
      accessControlPermissions: { above: whileAbove, everybody: [], some: named }[chosen],
    })
  }
  const add = async () => {
    const title = t('RESERVATIONS.ACCESS.ADD_TITLE', 'Who can book it')
    const all = await addPeople(people, { type: 'user,usergroup', title })
    if (all) setPeople(all)
  }
  return (
    <div className={widerStack}>
      <RadioGroup
        label={t('RESERVATIONS.ACCESS.WHO', 'Who can book')}
        options={[
          { value: 'above', label: t('RESERVATIONS.ACCESS.ABOVE', 'Whoever can at the place above') },
          { value: 'everybody', label: t('RESERVATIONS.ACCESS.EVERYBODY', 'Everybody') },
          {
            value: 'some',
            label: t('RESERVATIONS.ACCESS.SOME', 'Only certain people and groups'),
            hint: t('RESERVATIONS.ACCESS.SOME_HINT', 'Nobody else finds it.'),
          },
        ]}
        value={choice}
        onChange={choose}
      />
      {choice === 'above' && (
        <Above people={place.inheritedAccessControlPermissions ?? []} isAll={people.length === 0} />
      )}
      {(choice === 'some' || (choice === 'above' && people.length > 0)) && (
        <div className={wideStack}>
          {choice === 'above' && <p>{t('RESERVATIONS.ACCESS.ALSO', 'Here, these are named too:')}</p>}
          <PeopleList
            aria-label={t('RESERVATIONS.ACCESS.WHO', 'Who can book')}
            people={people}
            onRemove={(person) => setPeople(removePerson(people, person))}
          />
          {people.length === 0 && (
            <p className={soft}>{t('RESERVATIONS.ACCESS.NOBODY', 'Add at least one person or group.')}</p>
          )}
          {choice === 'some' && (
            <div>
              <Button category="secondary" icon={UserPlus} onClick={() => void add()}>
                {t('LIBRARY.ACTIONS.ADD_PEOPLE', 'Add people or groups')}
              </Button>
            </div>
          )}
        </div>
      )}
    </div>
  )
})

interface AboveProps {
  people: readonly PlacePermission[]
  /** Nobody is named at the place itself. */
  isAll: boolean
}

function Above({ people, isAll }: AboveProps) {
  if (people.length > 0) {
    return <PeopleList aria-label={t('RESERVATIONS.ACCESS.ABOVE', 'Whoever can at the place above')} people={people} />
  }
  return isAll && <p className={soft}>{t('RESERVATIONS.ACCESS.ALL_ABOVE', 'There, everybody can.')}</p>
}
