/*
 * Compiles the listed shaders with a set of keywords switched on together, for each ShaderUse and
 * each pass, in an offscreen window that supplies the graphics context.
 */
#include "platform/content/Content.h"
#include "platform/device/Window.h"
#include "platform/render/ShaderKeywords.h"
#include "platform/render/gl/Shaders.h"
#include "tests/TestWorld.h"

// With all keywords and for all uses.
TEST(Shaders, CompileForAllUses) {
    TestWorld world; // a shader error fails the test
    ASSERT_TRUE(Window::Open(WindowKind::Offscreen));
    const char* names[] = {"Figure",
                           "Line",
                           "Plain",
                           "Copy",
                           "Vignette",
                           "Hidden/Custom/Compose",
                           "Hidden/Custom/Bloom",
                           "Hidden/Custom/Debug",
                           "Hidden/ColorCorrection",
                           "_Vandrel/EmissiveOnly",
                           "_Vandrel/Bolt",
                           "_Vandrel/Ring",
                           "_Vandrel/Pattern",
                           "_Vandrel/Burrow",
                           "_Vandrel/Laser",
                           "_Vandrel/Blob",
                           "_Vandrel/Footstep",
                           "_Vandrel/Blood",
                           "_Vandrel/Aim"};
    uint64_t keywords = 0;
    // Each keyword has a bit of its own, so the combined mask requests all of them in a single
    // variant.
    for (const char* keyword :
         {"_BLOOM", "_DISSOLVE_ON", "_DARK_ROOM", "_BLENDED", "REALSHADOWS", "DISSOLVES", "SHAPE"})
        keywords |= ShaderKeywords::BitOf(keyword);
    // Shaders whose name ends in Bloom have passes 0 to 2, the others just pass 0. A program name
    // of 0 means that there is no usable program; the failing shader's name is printed.
    for (const char* name : names)
        for (ShaderUse use : EnumValues<ShaderUse>())
            for (int pass = 0; pass < (std::string_view(name).ends_with("Bloom") ? 3 : 1); pass++)
                EXPECT_NE(Shaders::Find(name, keywords, use, pass).name, 0u) << name;
    Window::Close();
}
