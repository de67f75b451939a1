#pragma once
#include "platform/render/Mesh.h"
#include "platform/render/figures/RecipeBook.h"

// What somebody wants to see: a recipe, perhaps in other colours or without some of its parts.
struct FigureRequest {
    std::string recipe;
    std::string chapter; // whose colours its names mean; none for figures
    ColorNames colors;
    std::vector<std::string> without;

    std::string Key() const; // equal for equal requests
};

// What a pose does to one joint, over its own place.
struct JointPose {
    Vec3 turn, shift, stretch{1, 1, 1};
};

struct FigureJoint {
    std::string name;
    int parent = -1;
    Vec3 at, turn;
    Vec3 innerAt; // of the parts that stand stiffly between the parent joint and this one
    Quat innerTurn;
};

// A place that a part marks: a muzzle, a flame, a hand.
struct FigureMarker {
    std::string name; // "Gun/Muzzle"
    int joint;
    Mat4 toJoint;
};

// A figure made from its recipe: one mesh, the joints that poses turn, and the poses.
struct FigureModel {
    static constexpr int maxJoints = 10;

    Mesh mesh;
    std::vector<FigureJoint> joints; // the first one is the whole figure, `All`
    std::vector<FigureMarker> markers;
    OrderedMap<int, std::vector<JointPose>> poses; // by the hash of their names
    std::vector<int> warningPoses;                 // those that announce an attack: "windup", "windup2" ...
    float shadow = 0;                              // width of the round one; 0: a thing, whose footprint casts it
    bool castsFootprint = false;                   // stands on the floor and blocks
    bool isChampion = false;                       // wears the ring: nobody fears it
    Color warningColor;                            // the line around whoever winds up an attack

    const FigureMarker* FindMarker(std::string_view name) const;
    // The joints' matrices in a pose, from rest to there.
    std::vector<Mat4> PoseMatrices(std::string_view pose) const;
};

// Never fails: what a recipe asks for in vain is left out and told in `faults`.
std::unique_ptr<FigureModel> BuildFigure(const RecipeBook& book, const FigureRequest& request,
                                         std::vector<std::string>* errors = nullptr);
