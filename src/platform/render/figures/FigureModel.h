#pragma once
#include "platform/render/Mesh.h"
#include "platform/render/figures/RecipeBook.h"

// A recipe with optional colours and without some of its parts.
struct FigureRequest {
    std::string recipe;
    std::string look; // defines the colour names; empty for fighters
    ColorNames colors;
    std::vector<std::string> without;

    std::string Key() const; // equal for equal requests
};

// Change of a joint relative to its rest pose.
struct JointPose {
    Vec3 turn, shift, stretch{1, 1, 1};
};

struct FigureJoint {
    std::string name;
    int parent = -1;
    Vec3 at, turn;
    Vec3 innerAt; // offset of the rigid parts between the parent joint and this one
    Quat innerTurn;
};

// A named position on a figure: a muzzle, a flame, a hand.
struct FigureMarker {
    std::string name; // "Gun/Muzzle"
    int joint;
    Mat4 toJoint;
};

// A built figure: one mesh, the joints that poses move, and the poses.
struct FigureModel {
    static constexpr int maxJoints = 10;

    Mesh mesh;
    std::vector<FigureJoint> joints; // the first one, "All", moves the whole figure
    std::vector<FigureMarker> markers;
    OrderedMap<int, std::vector<JointPose>> poses; // by the hash of their name
    std::vector<int> warningPoses;                 // announce an attack: "windup", "windup2" ...
    float shadow = 0;                              // width of its round shadow; 0: a prop with a box shadow
    bool castsFootprint = false;                   // casts a box shadow
    bool isChampion = false;                       // has a halo; never gets a warning outline
    Color warningColor;                            // of the outline during an attack warning

    const FigureMarker* FindMarker(std::string_view name) const;
    // Matrices of all joints in a pose, relative to the rest pose.
    std::vector<Mat4> PoseMatrices(std::string_view pose) const;
};

// Never fails: invalid parts are left out and reported in `errors`.
std::unique_ptr<FigureModel> BuildFigure(const RecipeBook& book, const FigureRequest& request,
                                         std::vector<std::string>* errors = nullptr);
