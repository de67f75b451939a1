#pragma once
#include "data/ids/EBundleId.h"
#include "data/ids/EChapterId.h"
#include "engine/bundles/SBundleLink.h"
#include <string>

class BuildContext;

// A link that a row leaves empty leads to the model named like the record. As long as nobody has built that model, it
// is the bare figure of its recipe, or a copy of the template `from` with that figure in it.
void CompleteModel(SBundleLink& link, EBundleId bundle, const std::string& name, const std::string& recipe,
                   BuildContext& context, std::string_view from = "");

// What is first seen in a chapter comes with it.
EBundleId BundleOf(EChapterId chapter);
