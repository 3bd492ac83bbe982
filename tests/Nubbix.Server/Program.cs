using Nubbix.Tests.Services;

if (!ushort.TryParse(args.FirstOrDefault("8080"), out var port))
{
    Console.Error.WriteLine("Usage: dotnet run --project tests/Nubbix.Server -- [PORT]");
    return 2;
}
using var server = new StandInServer(port, Console.WriteLine);
Console.WriteLine($"Start the game with --services {server.Address}. Ctrl+C stops this stand-in, and it forgets all saves.");
server.WaitForStop();
return 0;
