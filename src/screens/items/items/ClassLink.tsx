import { classKeyOf } from "../../../../shared/catalog/classes";
import { classPath } from "../../../builds/routes";
import { ClassEmblem } from "../../../controls/ClassEmblem";
import { GoLink } from "../GoLink";

/** From a class's items to its builds. */
export function ClassLink({ name }: { readonly name: string }) {
  const key = classKeyOf(name);
  return (
    key && (
      <GoLink to={classPath(key)}>
        <ClassEmblem name={name} size={16} />
        {name} builds and skills ›
      </GoLink>
    )
  );
}
