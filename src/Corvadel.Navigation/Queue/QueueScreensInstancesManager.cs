/*
 * Fixes the generic manager to QueueScreen, giving the installer a concrete type to bind.
 */
using Corvadel.Navigation.Base;

namespace Corvadel.Navigation.Queue;

public sealed class QueueScreensInstancesManager(Container container, ScreenTemplates templates, RectNode transformRoot)
    : BaseScreensInstancesManager<QueueScreen>(container, templates, transformRoot);
