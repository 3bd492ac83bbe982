namespace Nubbix.Services.Input;

public static class InputServiceInstaller
{
    public static void Install(Container container) => container.Single<InputService>();
}
