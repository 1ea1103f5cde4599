/** Works something out once for each object that it is asked of, for as long as that object is there. */
export function remembered<Key extends object, Value>(
  workOut: (key: Key) => Value,
): (key: Key) => Value {
  const known = new WeakMap<Key, { readonly value: Value }>();
  return key => {
    let entry = known.get(key);
    if (!entry) {
      entry = { value: workOut(key) };
      known.set(key, entry);
    }
    return entry.value;
  };
}
