import { Fragment, type Node, Slice } from 'prosemirror-model'
import { Step, StepMap, StepResult, type Mappable } from 'prosemirror-transform'
import { type Change, type Join, byField, byItem, repeatChange } from '~/platform/changes'
import { isDeepEqual } from '~/platform/equality'
import { isRecord } from '~/platform/records'
import type { EntityData } from '~/platform/texts/rich-text'
import { atomicOf, atomicType } from './schema'

/**
 * Changes what an atomic block holds. Undoing it takes back only what it changed: whatever was typed into a table since a row
 * was removed stays when the row comes back.
 */
export class EntityDataStep extends Step {
  readonly pos: number
  readonly change: Change<EntityData>

  constructor(pos: number, change: Change<EntityData>) {
    super()
    this.pos = pos
    this.change = change
  }

  override apply(doc: Node): StepResult {
    const node = doc.nodeAt(this.pos)
    if (node?.type !== atomicType) return StepResult.fail('There is no atomic block here')
    const attributes = atomicOf(node)
    const current = attributes.entity.data ?? {}
    const data =
      current === this.change.before
        ? this.change.after
        : repeatChange(current, this.change, byParts as Join<EntityData>)
    const changed = atomicType.create({ ...attributes, entity: { ...attributes.entity, data } }, null, node.marks)
    return StepResult.fromReplace(doc, this.pos, this.pos + 1, new Slice(Fragment.from(changed), 0, 0))
  }

  override getMap(): StepMap {
    return StepMap.empty
  }

  override invert(): EntityDataStep {
    return new EntityDataStep(this.pos, { before: this.change.after, after: this.change.before })
  }

  override map(mapping: Mappable): EntityDataStep | null {
    const { pos, deletedAfter } = mapping.mapResult(this.pos, 1)
    return deletedAfter ? null : new EntityDataStep(pos, this.change)
  }

  override toJSON(): object {
    return { stepType: 'entityData', pos: this.pos, change: this.change }
  }

  static override fromJSON(_: unknown, json: { pos: number; change: Change<EntityData> }): EntityDataStep {
    return new EntityDataStep(json.pos, json.change)
  }
}

Step.jsonID('entityData', EntityDataStep)

/**
 * Each field by itself, and in lists whose items have an id, such as rows, cells and pictures, each item. A text within is one
 * thing: its words and what they mean belong together.
 */
const byParts: Join<unknown> = (sides, onClash) => {
  const versions = [sides.theirs, sides.before, sides.mine]
  if (versions.every(hasIds)) return (byItem(idOf, byParts) as Join<unknown>)(sides, onClash)
  const names = versions.flatMap((version) => (isRecord(version) ? Object.keys(version) : []))
  if (names.includes('blocks')) return isDeepEqual(sides.before, sides.mine) ? sides.theirs : sides.mine
  return byField(Object.fromEntries(names.map((name) => [name, byParts])))(sides, onClash)
}

const idOf = (item: unknown): string => (isRecord(item) && typeof item.id === 'string' ? item.id : '')

const hasIds = (list: unknown): boolean =>
  Array.isArray(list) && list.every(idOf) && new Set(list.map(idOf)).size === list.length
