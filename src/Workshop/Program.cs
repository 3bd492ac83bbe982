using Workshop;
using Workshop.Baking;

if (args is not ["bake", .. { Length: <= 1 } rest])
{
    Console.Error.WriteLine("Usage: bake [outputFolder]");
    return 2;
}

try
{
    var store = Environment.GetEnvironmentVariable("BAKED_STORE") is { Length: > 0 } shared ? shared : null;
    new Baker(Content.All<IRecipe>(), store).Bake(rest is [var folder] ? folder : Content.DefaultFolder());
    return 0;
}
catch (AggregateException failures)
{
    foreach (var failure in failures.InnerExceptions)
        Console.Error.WriteLine(failure.Message);
    return 1;
}
