/** Something that happened to records of one kind, told to every screen that shows them. */
export interface DomainEvent<Type extends string, Item> {
  /** One of `ConsoleEventEnums`. */
  type: Type
  /** "start" while the server hasn't answered yet. */
  state: 'start' | 'success' | 'error'
  item: Item
}

/**
 * The subscriber list of one kind of record. Subscribers are called at once and in the order in which they came. One
 * that fails keeps the event from nobody else, and what was done counts as done:
 *
 *     useEffect(() => userUIService.subscribe(({ item }) => …), [])
 */
export function createDomainEvents<Event>() {
  let subscribers: readonly ((event: Event) => void)[] = []
  const unsubscribe = (callback: (event: Event) => void) => {
    subscribers = subscribers.filter((one) => one !== callback)
  }
  return {
    /** Answers how to stop. Each callback is called once, however often it was handed in. */
    subscribe(callback: (event: Event) => void): () => void {
      if (!subscribers.includes(callback)) subscribers = [...subscribers, callback]
      return () => unsubscribe(callback)
    },
    unsubscribe,
    fireEvent: (event: Event): void => subscribers.forEach((callback) => callUnharmed(callback, event)),
  }
}

function callUnharmed<Event>(callback: (event: Event) => void, event: Event): void {
  try {
    callback(event)
  } catch (error) {
    console.error('A screen could not follow a change', error)
  }
}
