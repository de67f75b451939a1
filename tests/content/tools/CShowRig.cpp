/*
 * Draws a small box at each joint and a line to its parent, again in every frame. The joints are
 * collected once and then kept, so those added later don't appear, and destroyed ones are skipped.
 */
#include "engine/CExtendedBehaviour.h"
#include "platform/render/Render.h"
#include "platform/scene/Transform.h"

// Draws the joints of a figure, the root in green, and a line from each to its parent.
class CShowRig final : public CExtendedBehaviour {
    DESCRIBED(CShowRig)

protected:
    void OnUpdate() override {
        if (!rootNode) {
            // Without an authored root the component's own transform serves, and drawing starts
            // with the next update.
            rootNode = &GetTransform();
            return;
        }
        if (childNodes.empty())
            for (Transform* node : rootNode->AllInChildren<Transform>(true))
                childNodes.push_back(node);
        for (const Ref<Transform>& node : childNodes)
            if (node)
                Show(*node);
    }

private:
    void Show(const Transform& node) const {
        const bool isRoot = rootNode == &node;
        const Color color = isRoot ? Color{0, 1, 0, 1} : Color{0, 0, 1, 1};
        constexpr float half = 0.05f;
        // The three bits of a corner choose its side on x, y and z. Only clear bits are set, so
        // each of the 12 edges is drawn once: corner 1 leads to 3 and 5.
        for (int corner = 0; corner < 8; corner++)
            for (int axis = 0; axis < 3; axis++)
                if (!(corner & (1 << axis)))
                    Render::DebugLine(Corner(node, corner, half), Corner(node, corner | 1 << axis, half), color);
        // The root may have no parent, and one above it isn't part of the figure.
        if (!isRoot)
            Render::DebugLine(node.Position(), node.Parent()->Position(), color);
    }

    static Vec3 Corner(const Transform& node, int corner, float half) {
        return node.Position() + Vec3{corner & 1 ? half : -half, corner & 2 ? half : -half, corner & 4 ? half : -half};
    }

    Ref<Transform> rootNode; // authored
    std::vector<Ref<Transform>> childNodes;
};

DESCRIBE(CShowRig, CExtendedBehaviour)
    FIELDS(rootNode)
END
