using Corvadel.Navigation.Base;

namespace Corvadel.Navigation.Stack;

public sealed class StackScreensInstancesManager(Container container, ScreenTemplates templates, RectNode transformRoot)
    : BaseScreensInstancesManager<StackScreen>(container, templates, transformRoot);
