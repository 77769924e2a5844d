/** Who comes to the meeting, and how. */
export default function CalendarPluginReservationSummary() {
  return null
}
