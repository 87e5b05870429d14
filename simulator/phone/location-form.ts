export const LOCATION_FORM = `
  <form id="location">
    <label>Location permission<select name="locationPermission">
      <option value="GRANTED">Granted</option>
      <option value="INSUFFICIENT">Only while in use</option>
      <option value="DENIED">Denied</option>
      <option value="RESTRICTED">Restricted</option>
    </select></label>
    <label>Where the phone is<select name="place">
      <option value="" hidden>Where it was</option>
      <option value="home">At home</option>
      <option value="near">Around the corner</option>
      <option value="work">At work</option>
      <option value="country">Out in the country</option>
      <option value="no-signal">Without a signal</option>
    </select></label>
  </form>`;

// This function runs in the browser: its text becomes part of the page, so it holds all that it uses.
/** Writes what the owner chooses into the phone's memory, and tells the home where the phone has gone. */
export function runLocationForm(user: string): void {
  // The key of the phone's memory, as the web view of this phone reads it.
  const STORE = `phone ${user}: simulatorPhone ${user}`;
  const memory = () => JSON.parse(localStorage.getItem(STORE) ?? '{"items":{}}');
  const remember = (change: object) => localStorage.setItem(STORE, JSON.stringify({ ...memory(), ...change }));
  const [permission, place] = document.querySelectorAll<HTMLSelectElement>('#location select');

  permission.value = memory().locationPermission ?? 'GRANTED';
  permission.onchange = () => remember({ locationPermission: permission.value });
  place.onchange = async () => {
    const body = JSON.stringify({ place: place.value, mobileDeviceId: memory().mobileDeviceId });
    const answer = await fetch(`/phone/position?user=${encodeURIComponent(user)}`, { method: 'POST', body });
    remember(await answer.json());
  };
}
