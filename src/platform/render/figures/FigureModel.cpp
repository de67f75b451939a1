/*
 * Turns a recipe into one mesh with joints, markers and poses. The constructor of FigureBuilder
 * resolves the recipe and removes unwanted parts; Build then grows a flat list of nodes, with
 * parents before their children, and queues the shapes. Joints are chosen from the finished node
 * list, because each vertex stores the index of its joint and each pose has one entry per joint.
 * Only then are shapes cut into the mesh and poses filled in. Problems are added to an optional
 * error list while building goes on. PoseMatrices later combines the joints, a pose and the mesh's
 * rest matrices into the matrices that move the vertices.
 */
#include "platform/render/figures/FigureModel.h"
#include "platform/animation/Hash.h"
#include "platform/render/figures/RecipeColors.h"
#include "platform/render/figures/ResolveRecipe.h"
#include "platform/render/figures/Solid.h"
#include "platform/text/Text.h"
#include <deque>
#include <map>

namespace {

// A turn followed by a shift, without scale. In a product the right side is applied first: {(0, 1,
// 0), no turn} * {(0.5, 0, 0), no turn} gives a position of (0.5, 1, 0).
struct Rigid {
    Vec3 at;
    Quat turn;
    Rigid operator*(const Rigid& inner) const { return {at + turn * inner.at, turn * inner.turn}; }
    Vec3 operator*(const Vec3& v) const { return at + turn * v; }
};

struct Node {
    std::string name;
    // Index in `nodes`, -1 for the root. It is smaller than the node's own index, since a node is
    // added only once its parent exists.
    int parent;
    // Relative to the parent node, already scaled and mirrored. The turn stays in Euler angles so
    // that poses can add theirs to it.
    Vec3 at, turn;
    Rigid rest; // relative to the figure
    // Index in the model's joints: the node's own joint, or that of the nearest node above which
    // has one. Valid only after FindJoints.
    int joint = 0;
};

class FigureBuilder {
public:
    // Colour names are looked up from the inside out: first those of the request, then those of
    // the recipe, then those of the look. Without a look the last scope is the empty `none`. The
    // scopes point to members of this builder and to the request, so the builder must not be
    // copied or moved, and the request must outlive it.
    FigureBuilder(const RecipeBook& book, const FigureRequest& request, std::vector<std::string>* errors)
        : book(book), errors(errors), palette(book, errors), recipe(ResolveRecipe(book, request.recipe, errors)),
          scale(recipe.scale.value_or(1)), look{&none, nullptr}, own{&recipe.colors, &look}, requested{&request.colors,
                                                                                                       &own} {
        if (!request.look.empty()) {
            if (const LookRecipe* found = book.looks.Find(request.look))
                look.names = &found->colors;
            else
                AddError("unknown look '" + request.look + "'");
        }
        const size_t partCount = recipe.parts.size();
        for (const std::string& left : request.without)
            RemovePart(recipe.parts, left);
        if (!request.without.empty() && recipe.parts.size() == partCount)
            AddError("no part '" + request.without.front() + "' to leave out");
    }

    std::unique_ptr<FigureModel> Build() {
        // The root is node 0. Only the lift moves it, and the lift is not multiplied by the
        // recipe's scale.
        nodes.push_back({"All", -1, {0, recipe.lift.value_or(0), 0}, {}, {}, 0});
        nodes[0].rest.at = nodes[0].at;
        AddParts(recipe.parts, 0, "", false, &requested, 0);
        FindJoints();
        // A hidden node loses only its shape. It stays in the list, so it can still carry other
        // parts, be a joint and become a marker.
        for (const Shape& shape : shapes)
            if (IsShown(shape.node))
                Cut(shape);
        Mesh& mesh = model->mesh;
        auto trim = [](auto&... lists) { (lists.shrink_to_fit(), ...); }; // models stay in memory for the whole run
        trim(mesh.positions, mesh.normals, mesh.colors, mesh.outline, mesh.weights, mesh.indices);
        mesh.ComputeBounds();
        model->shadow = recipe.shadow.value_or(0);
        // The first two tests ask whether the recipe gives a value at all, so an explicit shadow
        // of 0 also rules out the footprint. Needs the bounds computed above.
        model->castsFootprint = !recipe.shadow && !recipe.lift && model->mesh.bounds.high.y > 0.5f;
        // Only a node outside of any piece has this plain name; inside a piece it would carry the
        // piece's prefix, as in "Head/Halo".
        model->isChampion = FindNode("Halo") >= 0;
        model->warningColor = palette.Find("ember", nullptr);
        FillPoses();
        for (const Node& node : nodes)
            if (!node.name.empty() && node.name.back() != '/') {
                // A marker is stored relative to its joint's rest position, so it follows that
                // joint in every pose. With an unturned joint at (0, 1, 0), a node at (0, 1.5, 0)
                // gets the offset (0, 0.5, 0).
                const Rigid& joint = nodes[jointNodes[static_cast<size_t>(node.joint)]].rest;
                Quat back = Inverse(joint.turn);
                model->markers.push_back(
                    {node.name, node.joint, Mat4::Of(back * (node.rest.at - joint.at), back * node.rest.turn)});
            }
        return std::move(model);
    }

private:
    // A shape waiting to be cut. The part belongs to the recipe or the book and the colours to a
    // scope of the builder; none of them may move before Cut has run.
    struct Shape {
        const RecipePart* part;
        size_t node;
        bool mirrored;
        const ColorScope* colors;
    };

    void AddError(const std::string& text) {
        if (errors)
            errors->push_back(text);
    }

    // The first node wins if several have the same name, so children and pose values go to that
    // one.
    int FindNode(const std::string& name) const {
        for (size_t i = 0; i < nodes.size(); i++)
            if (nodes[i].name == name)
                return static_cast<int>(i);
        return -1;
    }

    // Adds parts below a node. `prefix`: name of the group that contains them.
    void AddParts(const std::vector<RecipePart>& parts, int root, const std::string& prefix, bool mirrored,
                  const ColorScope* colors, int depth) {
        std::vector<const RecipePart*> waiting;
        for (const RecipePart& part : parts)
            waiting.push_back(&part);
        // Repeated until nothing changes, because a part may be attached to a later one.
        for (size_t before = 0; waiting.size() != before;) {
            // A pass that places nothing ends the loop. What is left then is attached to a name
            // that does not exist, or to itself in a circle.
            before = waiting.size();
            std::erase_if(waiting, [&](const RecipePart* part) {
                bool isPair = part->pair.value_or(false);
                // Side 0 is the right one, as authored; side 1 is the mirrored left one. In a
                // group that is already mirrored the two mirrorings cancel out, so its left side
                // is built unmirrored.
                for (int side = 0; side < (isPair ? 2 : 1); side++) {
                    const char* ending = !isPair ? "" : side ? "L" : "R";
                    int parent = part->on.empty() ? root : FindParent(prefix + part->on, ending);
                    // Cannot leave half a pair behind: if the right side has found "Arm" or
                    // "ArmR", the left side finds at least that one too. The part stays in
                    // `waiting` for the next pass.
                    if (parent < 0)
                        return false;
                    Add(*part, parent, part->name.empty() ? "" : prefix + part->name + ending, mirrored != (side == 1),
                        colors, depth);
                }
                return true;
            });
        }
        for (const RecipePart* part : waiting)
            AddError("unknown part '" + prefix + part->on + "'");
    }

    // Parts of a pair that are attached to another pair use the same side of it.
    int FindParent(const std::string& name, const char* side) const {
        // For the side "L" and the name "Arm" this tries "ArmL", "Arm" and "ArmR". A part that is
        // not a pair has no side, so it goes to "Arm" if there is one and to "ArmR" otherwise.
        for (const char* ending : {side, "", "R"})
            if (int node = FindNode(name + ending); node >= 0)
                return node;
        return -1;
    }

    void Add(const RecipePart& part, int parent, std::string name, bool mirrored, const ColorScope* colors, int depth) {
        Node node{name, parent, part.at.value_or(Vec3{}) * scale, part.turn.value_or(Vec3{}), {}};
        // Mirroring at x = 0 negates the x position and the turns about y and z, while the turn
        // about x stays. A position of (0.5, 1, 0) with a turn of (10, 20, 30) becomes (-0.5, 1,
        // 0) with (10, -20, -30).
        if (mirrored) {
            node.at.x = -node.at.x;
            node.turn = {node.turn.x, -node.turn.y, -node.turn.z};
        }
        // The parent's rest is final here, so one product gives the place in the figure. The scale
        // is not part of it, which is why Cut scales the points itself.
        node.rest = nodes[static_cast<size_t>(parent)].rest * Rigid{node.at, Euler(node.turn)};
        nodes.push_back(node);
        if (!part.shape.empty())
            shapes.push_back({&part, nodes.size() - 1, mirrored, colors});
        if (part.use.empty())
            return;
        const auto* group = book.pieces.Find(part.use);
        // The depth limit also ends the recursion of a piece that uses itself.
        if (!group || depth > 8)
            return AddError("unknown piece '" + part.use + "'");
        // Colours of the part that uses a piece go in front of the scopes around it and apply to
        // the whole piece.
        if (!part.colors.IsEmpty())
            colors = &scopes.emplace_back(ColorScope{&part.colors, colors});
        // The node itself stays unnamed; only the prefix of its children uses this. The count is
        // different for every node, so the children of two unnamed parts cannot be mixed up: the
        // fifth node gives "#5/".
        if (name.empty())
            name = "#" + ToText(nodes.size());
        AddParts(*group, static_cast<int>(nodes.size()) - 1, name + "/", mirrored, colors, depth + 1);
    }

    bool IsShown(size_t index) const {
        bool isWanted = recipe.shows.empty();
        auto isNamed = [&](const Node& node, std::string_view name) {
            return node.name == name || node.name == std::string(name) + "R" || node.name == std::string(name) + "L";
        };
        for (std::string_view rule : recipe.shows) {
            bool leavesOut = rule.starts_with('-'), meansBelow = rule.ends_with("/*");
            rule.remove_prefix(leavesOut);
            rule.remove_suffix(meansBelow ? 2 : 0);
            bool fits = !meansBelow && isNamed(nodes[index], rule);
            for (int above = nodes[index].parent; meansBelow && above >= 0;
                 above = nodes[static_cast<size_t>(above)].parent)
                fits |= isNamed(nodes[static_cast<size_t>(above)], rule);
            if (fits && leavesOut)
                return false;
            isWanted |= fits;
        }
        return isWanted;
    }

    // Only parts that are moved by a pose get a joint.
    void FindJoints() {
        std::vector<bool> turns(nodes.size());
        // The root gets a joint in any case, so every other node has one above it.
        turns[0] = true;
        // Only the recipe's own poses count. A pose shared through the book moves a part only if
        // the recipe's poses have given it a joint, or if it is the root.
        for (const auto& [pose, parts] : recipe.poses)
            for (const auto& [name, values] : parts)
                for (const char* side : {"", "R", "L"})
                    if (int node = FindNode(name + side); node >= 0)
                        turns[static_cast<size_t>(node)] = true;
        for (size_t i = 0; i < nodes.size(); i++) {
            Node& node = nodes[i];
            // The parent comes earlier in the list, so its joint is already known.
            int above = node.parent < 0 ? -1 : nodes[static_cast<size_t>(node.parent)].joint;
            node.joint = above;
            if (!turns[i])
                continue;
            FigureJoint joint{node.name, above, node.at, node.turn, {}, {}};
            // Nodes between two joints have no matrix of their own, so their combined offset and
            // turn are stored in the joint. If the direct parent is the joint above, the offset is
            // zero and there is no turn.
            if (above >= 0) {
                const Rigid& from = nodes[jointNodes[static_cast<size_t>(above)]].rest;
                const Rigid& to = nodes[static_cast<size_t>(node.parent)].rest;
                joint.innerAt = Inverse(from.turn) * (to.at - from.at);
                joint.innerTurn = Inverse(from.turn) * to.turn;
            }
            node.joint = static_cast<int>(model->joints.size());
            model->joints.push_back(joint);
            jointNodes.push_back(i);
            // Takes a vertex from the figure's space to the joint's space. Must stay parallel to
            // the list of joints, as PoseMatrices reads both with the same index.
            model->mesh.restPoses.push_back(Inverse(Mat4::Of(node.rest.at, node.rest.turn)));
        }
        // The root is not counted.
        if (model->joints.size() > FigureModel::maxJoints + 1)
            AddError("poses turn " + ToText(model->joints.size() - 1) + " parts, the limit is ten");
    }

    // Several names colour the faces in turn. A name may stand for several others.
    void AddColors(std::vector<Color>& colors, std::string_view names, const ColorScope* scope, int depth = 0) {
        while (!names.empty()) {
            // Without a further space the rest of the text is the last name. The cap below keeps
            // the removal inside the text, and repeated spaces only give empty names, which are
            // skipped.
            size_t end = std::min(names.find(' '), names.size());
            std::string_view name = names.substr(0, end);
            names.remove_prefix(std::min(end + 1, names.size()));
            const std::string* several = nullptr;
            // The innermost scope that knows the name decides. A single name found there ends the
            // search, and the palette resolves it; a list is expanded in place. If "trim" stands
            // for "red blue", "trim stone" gives red, blue, stone. From depth 4 on nothing is
            // expanded, so lists that name each other come to an end.
            for (const ColorScope* now = scope; now && !several && depth < 4; now = now->outer)
                if (several = now->names->Find(name); several && several->find(' ') == std::string::npos)
                    break;
            if (several && several->find(' ') != std::string::npos)
                AddColors(colors, *several, scope, depth + 1);
            else if (!name.empty())
                colors.push_back(palette.Find(name, scope));
        }
    }

    // Adds a part's shape to the mesh.
    void Cut(const Shape& shape) {
        auto solid = MakeSolid(*shape.part, book.outlines);
        if (!solid)
            return AddError("unknown shape '" + shape.part->shape + " " + shape.part->outline + "'");
        std::vector<Color> colors;
        AddColors(colors, shape.part->color.empty() ? std::string_view("stone") : shape.part->color, shape.colors);
        const Node& node = nodes[shape.node];
        // The order matters: the points are scaled and mirrored around the part's own origin
        // before the node's rest places them in the figure.
        for (Vec3& p : solid->points) {
            p = p * scale;
            if (shape.mirrored)
                p.x = -p.x;
            p = node.rest * p;
        }
        std::vector<Vec3> normals;
        for (const Solid::Face& face : solid->faces) {
            Vec3 normal; // of the whole face, which may be concave
            // The cross products of successive corners add up to a vector perpendicular to the
            // face, with twice its area as length. Inward corners subtract their share, so the
            // direction is right for concave faces too.
            for (size_t i = 0; i < face.loop.size(); i++)
                normal += Cross(solid->points[static_cast<size_t>(face.loop[i])],
                                solid->points[static_cast<size_t>(face.loop[(i + 1) % face.loop.size()])]);
            float length = Length(normal);
            // Mirroring reverses the order of the corners and with it the sum, so the sign is
            // turned back. A face without area gets an upward normal instead of a division by
            // zero.
            normals.push_back(length > 1e-9f ? normal * ((shape.mirrored ? -1 : 1) / length) : Vec3{0, 1, 0});
        }
        // A line of 0 gives zero offsets, so no outline stands out from the shape.
        std::vector<Vec3> offsets =
            shape.part->line.value_or(1) ? OutlineOffsets(*solid, normals) : std::vector<Vec3>(solid->points.size());

        Mesh& mesh = model->mesh;
        for (size_t f = 0; f < solid->faces.size(); f++) {
            const Solid::Face& face = solid->faces[f];
            // Corners are not shared between faces, because each face has its own normal and
            // colour: a cube with 8 points and 6 faces gives 24 vertices. The map leads from a
            // point of the solid to its vertex in this face only.
            std::map<int, uint32_t> indexOf;
            for (int point : face.loop) {
                indexOf[point] = static_cast<uint32_t>(mesh.positions.size());
                mesh.positions.push_back(solid->points[static_cast<size_t>(point)]);
                mesh.normals.push_back(normals[f]);
                mesh.colors.push_back(colors[f % colors.size()]);
                mesh.outline.push_back(offsets[static_cast<size_t>(point)]);
                // Each vertex follows a single joint with full weight, so parts move rigidly.
                // Extend in the picture code relies on this by reading only the first bone.
                mesh.weights.push_back({{static_cast<uint8_t>(node.joint)}, {1}});
            }
            for (auto [a, b, c] : face.parts)
                for (int point : shape.mirrored ? std::array{a, c, b} : std::array{a, b, c})
                    mesh.indices.push_back(indexOf[point]);
        }
    }

    // Offset of each vertex for the outline, chosen so that the outline has the same distance from all adjacent faces.
    static std::vector<Vec3> OutlineOffsets(const Solid& solid, const std::vector<Vec3>& normals) {
        std::vector<Vec3> offsets(solid.points.size());
        for (size_t i = 0; i < solid.points.size(); i++) {
            // Points are compared by position, not by index, so separate points at the same place
            // get the same offset and the outline does not tear there. Nearly equal normals count
            // once; otherwise a flat side made of several faces would pull the direction towards
            // itself.
            std::vector<Vec3> adjacentNormals;
            for (size_t f = 0; f < solid.faces.size(); f++)
                for (int point : solid.faces[f].loop)
                    if (SqrLength(solid.points[static_cast<size_t>(point)] - solid.points[i]) < 1e-8f &&
                        std::ranges::none_of(adjacentNormals,
                                             [&](const Vec3& known) { return Dot(known, normals[f]) > 0.999f; }))
                        adjacentNormals.push_back(normals[f]);
            Vec3 sum;
            for (const Vec3& normal : adjacentNormals)
                sum += normal;
            Vec3 direction = Normalized(sum);
            float cosine = 0;
            for (const Vec3& normal : adjacentNormals)
                cosine += Dot(direction, normal) / static_cast<float>(adjacentNormals.size());
            // At a cube's corner the three normals give a cosine of 0.577, and the offset becomes
            // (1, 1, 1), one unit away from each face. The lower limit keeps sharp tips from
            // growing long spikes: no offset is longer than 1 / 0.45 = 2.22.
            offsets[i] = direction / std::max(cosine, 0.45f);
        }
        return offsets;
    }

    // Poses list differences from `idle`. The name of a pair without its side applies to both.
    void FillPoses() {
        std::vector<JointPose> idle(model->joints.size());
        // Works on a copy of the given joints. A joint named by the pose is replaced as a whole,
        // so it keeps nothing of its idle values; joints that are not named keep theirs.
        auto apply = [&](std::vector<JointPose> joints, const PoseParts& parts) {
            for (const auto& [name, values] : parts)
                for (size_t j = 0; j < joints.size(); j++) {
                    const std::string& joint = model->joints[j].name;
                    // Only a name without its side is mirrored for the left joint. Values listed
                    // for "ArmL" itself are used as they are.
                    bool left = joint == name + "L";
                    if (joint != name && !left && joint != name + "R")
                        continue;
                    // The values are turn, shift and stretch, three numbers each. An incomplete
                    // group counts as missing: with five values only the turn is used, the shift
                    // is 0 and the stretch 1.
                    auto three = [&](size_t from, float usual) {
                        return values.size() >= from + 3 ? Vec3{values[from], values[from + 1], values[from + 2]}
                                                         : Vec3{usual, usual, usual};
                    };
                    JointPose pose{three(0, 0), three(3, 0) * scale, three(6, 1)};
                    if (left) {
                        pose.turn = {pose.turn.x, -pose.turn.y, -pose.turn.z};
                        pose.shift.x = -pose.shift.x;
                    }
                    joints[j] = pose;
                }
            return joints;
        };
        if (const PoseParts* own = recipe.poses.Find("idle"))
            idle = apply(idle, *own);
        // The recipe's poses come first, so they take precedence over shared ones of the same
        // name. Both start from the recipe's own idle pose.
        for (const OrderedMap<std::string, PoseParts>* poses : {&std::as_const(recipe.poses), &book.poses})
            for (const auto& [name, parts] : *poses)
                if (!model->poses.Has(Hash(name))) {
                    model->poses.Add(Hash(name), apply(idle, parts));
                    if (name.starts_with("windup"))
                        model->warningPoses.push_back(Hash(name));
                }
        // Without an authored idle pose, the rest pose takes its place.
        if (!model->poses.Has(Hash("idle")))
            model->poses.Add(Hash("idle"), idle);
    }

    const RecipeBook& book;
    std::vector<std::string>* errors;
    RecipeColors palette;
    // Must be declared before the scale and the scopes: members are initialised in this order, and
    // those read the recipe or point into it.
    FigureRecipe recipe;
    float scale;
    ColorNames none;
    ColorScope look, own, requested;
    // A deque, because shapes and inner scopes keep pointers to its elements, which a growing
    // vector would move.
    std::deque<ColorScope> scopes;
    std::vector<Node> nodes;
    std::vector<Shape> shapes;
    std::vector<size_t> jointNodes;
    std::unique_ptr<FigureModel> model = std::make_unique<FigureModel>();
};

} // namespace

// Joins everything that affects the result, as in "Tower|Cave|trim=red|-Door". The order of
// `without` counts, so the same parts in another order give another key.
std::string FigureRequest::Key() const {
    std::string key = recipe + "|" + look;
    for (const auto& [color, meaning] : colors)
        key += "|" + color + "=" + meaning;
    for (const std::string& left : without)
        key += "|-" + left;
    return key;
}

const FigureMarker* FigureModel::FindMarker(std::string_view name) const {
    return FindIn(markers, name, &FigureMarker::name);
}

// An unknown pose gives the rest pose. Joints come after their parents, so the parent's matrix is
// ready when it is needed.
std::vector<Mat4> FigureModel::PoseMatrices(std::string_view name) const {
    const std::vector<JointPose>* pose = poses.Find(Hash(name));
    std::vector<Mat4> matrices;
    matrices.reserve(joints.size());
    for (size_t i = 0; i < joints.size(); i++) {
        const FigureJoint& joint = joints[i];
        JointPose own = pose ? (*pose)[i] : JointPose{};
        // The pose is added to the joint's own place and Euler angles, inside the rigid parts
        // below the parent joint. An unturned joint at (0, 1, 0) with a shift of (0, 0.2, 0) goes
        // to (0, 1.2, 0). Stretch is passed on to the joints below.
        Mat4 toParent = Mat4::Of(joint.innerAt + joint.innerTurn * (joint.at + own.shift),
                                 joint.innerTurn * Euler(joint.turn + own.turn), own.stretch);
        matrices.push_back(joint.parent < 0 ? toParent : matrices[static_cast<size_t>(joint.parent)] * toParent);
    }
    // A separate loop, because the children need their parent's matrix without its rest matrix.
    for (size_t i = 0; i < matrices.size(); i++)
        matrices[i] = matrices[i] * mesh.restPoses[i];
    return matrices;
}

std::unique_ptr<FigureModel> BuildFigure(const RecipeBook& book, const FigureRequest& request,
                                         std::vector<std::string>* errors) {
    return FigureBuilder(book, request, errors).Build();
}
