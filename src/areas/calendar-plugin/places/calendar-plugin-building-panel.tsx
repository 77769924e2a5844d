/** A building, and whether the meeting can be there. */
export default function CalendarPluginBuildingPanel({ id }: { id: string }) {
  return <p hidden>{id}</p>
}
