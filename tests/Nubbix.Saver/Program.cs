var home = args[0];
switch (args.ElementAtOrDefault(1))
{
    case "gifts":
        Gifts.TakeForEver(home);
        break;
    case "days":
        Days.TakeForEver(home);
        break;
    case "tasks":
        Jobs.TakeForEver(home);
        break;
    case "levels":
        Levels.GainForEver(home);
        break;
    case "moves":
        Moves.MoveForEver(home);
        break;
    case "purchases":
        Purchases.BuyForEver(home);
        break;
    default:
        await Saves.SaveForEver(home);
        break;
}
