global using Brakmoor.Shared.Stats;
global using Common.Configs.Stats;
global using CommonProtocol.Constants;
global using MorvelLib.SharedLogic;
global using MorvelLib.SharedLogic.Modules;
global using S;
