/** A room, a desk or the like, and whether the meeting can be there. */
export default function CalendarPluginResourceSidebar({ id }: { id: string }) {
  return <p hidden>{id}</p>
}
