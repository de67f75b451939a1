"""Helpers for gdb. `gdb -x cmake/gdb.py --args build/debug/vandrel enemies`

`p hero` shows the target of a Ref, `scene` lists the active objects, `scene Rooms` all objects below those named "Rooms".
"""
import gdb


def text(value):
    return value.format_string(raw=False).strip('"')


def items(vector):
    part = vector["_M_impl"]["_M_start"]
    while part != vector["_M_impl"]["_M_finish"]:
        yield part.dereference()
        part += 1


def owned(pointer):  # the pointer in a unique_ptr
    return pointer.address.cast(pointer.type.template_argument(0).pointer().pointer()).dereference()


class Ref:
    def __init__(self, value):
        self.value = value

    def to_string(self):
        slot = gdb.parse_and_eval("ObjectSlots::slots")[self.value["slot"]]
        if not self.value["id"] or slot["id"] != self.value["id"]:
            return "none" if not self.value["id"] else "gone"
        target = slot["object"]
        return f'({target.dynamic_type}) {target} "{text(target["name"])}"'


class Scene(gdb.Command):
    """scene [NAME]: lists the active objects with their components, or all objects below those of this name."""

    def __init__(self):
        super().__init__("scene", gdb.COMMAND_DATA)

    def invoke(self, name, _):
        self.name = name
        for scene in items(gdb.parse_and_eval("World::AllScenes()")):
            for root in items(owned(scene).dereference()["roots"]):
                self.show(owned(root), 0, name)

    def show(self, node, depth, name):
        own = text(node["name"])
        if not node["active"] and not self.name:
            return
        if not name or name == own:
            name = ""
            parts = [str(owned(part).dynamic_type.target()) for part in items(node["components"])]
            print("  " * depth + own + ("" if node["active"] else " (inactive)") + ": " + ", ".join(parts))
            depth += 1
        for child in items(node["transform"]["children"]):
            self.show(child["object"], depth, name)


def printer(value):
    kind = value.type.strip_typedefs()
    return Ref(value) if kind.code == gdb.TYPE_CODE_STRUCT and str(kind).startswith("Ref<") else None


gdb.pretty_printers.append(printer)
Scene()
gdb.execute("set print pretty on")
gdb.execute("set print object on")
